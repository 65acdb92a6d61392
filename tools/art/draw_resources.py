"""The resources: as icons, as small icons, as taps and as the pieces that fly to the counter."""

from kit import blob, box, chunk, oval, sprite


def meat(p):
    """A leg of meat on its bone."""
    p.figure()
    p.solid(blob((84, 86), (96, 92), (107, 88), (116, 96), (109, 105), (108, 115), (97, 117), (91, 107), (80, 96)),
            "bone")
    p.solid(blob((16, 52), (28, 24), (58, 12), (86, 26), (99, 58), (95, 88), (76, 101), (46, 94), (23, 78)), "meat")
    p.flat(blob((28, 52), (38, 32), (58, 23), (72, 30), (56, 42), (44, 62), (34, 68)), "meat.light", 0.7)
    p.stroke("M70 50q13 4 15 18M56 66q11 4 14 15", "meat.shade", 6)
    p.glint(42, 37, 11, 5)


def wood(p):
    """Two logs with their rings to the front."""
    p.figure()
    for x, y in ((10, 66), (20, 24)):
        p.solid(box(x, y, 96, 43, 20), "wood", line=3)
        p.stroke(f"M{x + 46} {y + 13}h26M{x + 54} {y + 27}h28", "wood.shade", 4)
        p.solid(oval(x + 21, y + 21.5, 18, 20), "straw", line=2.5)
        p.stroke(f"M{x + 21} {y + 12}a8 10 0 1 0 7 8", "straw.shade", 4)


def bone(p):
    p.figure()
    p.solid(blob((26, 72), (12, 82), (14, 100), (29, 103), (34, 117), (52, 114), (56, 98),
                 (96, 58), (111, 55), (117, 39), (104, 29), (98, 14), (80, 16), (75, 32), (38, 72)), "bone")
    p.glint(58, 58, 15, 4, -45)


sprite("ResourcesUI", "Food", 128, 128, meat)
sprite("ResourcesUI", "Wood", 128, 128, wood)
sprite("ResourcesUI", "Bone", 128, 128, bone)
