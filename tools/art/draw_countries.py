"""What stands in the pictures behind the menu, and the country that the second pack begins in: atlas comics-5."""

import draw_machines
import draw_objects
import draw_trials
import draw_yields
import plants
from kit import blob, chunk, oval, sprite
from landscape import HIGH, WIDE, hill, plants_at, volcano


def sky(p, light, sun=(300, 330)):
    p.wash(f"M0 0H{WIDE}V1100H0Z", light)
    p.wash(oval(*sun, 330), "glow")
    p.flat(oval(*sun, 84), "sun.light")


def road(p, edge, ground, pebbles):
    """The path from the village to the player."""
    def way(grow):
        return blob((506 - grow, 1130), (614 + grow, 1130), (631 + grow, 1221), (553 + grow, 1332), (594 + grow, 1487),
                    (779 + grow, 1645), (887 + grow, 2100), (253 - grow, 2100), (340 - grow, 1662), (428 - grow, 1482),
                    (409 - grow, 1323), (507 - grow, 1213))
    p.flat(way(7), edge)
    p.flat(way(-6), ground)
    for x, y, s in ((520, 1420, 8), (610, 1600, 12), (470, 1720, 13), (690, 1820, 15), (540, 1290, 7)):
        p.flat(oval(x + 2, y + 3, s * 1.3, s * 0.8), edge)
        p.flat(oval(x, y, s * 1.2, s * 0.7), pebbles)


def flowers(p, tones):
    for i, (x, y) in enumerate(((250, 1500), (300, 1540), (880, 1480), (830, 1440))):
        p.figure(3)
        plants.flower(p, x, y, 17, tones[i % len(tones)])


def things(p, *places):
    """Objects of the map, each with the size that it is drawn in."""
    for draw, x, y, scale, size in places:
        p.place(draw, x, y, scale, size=size)


def growth(p, *places):
    for draw, x, y, size in places:
        plants_at(p, draw, x, y, size)


HUT, BIG_HUT, TOTEM, NEST, STALL = (270, 290), (310, 340), (136, 262), (270, 230), (256, 248)


def coast(p):
    sky(p, "day", (260, 700))
    p.flat(f"M0 990H{WIDE}V1300H0Z", "water.shade")
    volcano(p, 760, 1150, 1.26, ("teal", "teal.shade", "orange"))
    hill(p, (1000, 1006, 996, 1004, 1000, 1006), "water")
    for x, y, wide in ((150, 1046, 60), (460, 1030, 44), (760, 1064, 70), (1000, 1036, 50), (560, 1086, 56)):
        p.stroke(f"M{x - wide} {y}q{wide / 2} -9 {wide} 0t{wide} 0", "water.light", 6, 0.8)
    # Two fins follow the fisher, who hasn't noticed.
    p.place(draw_yields.boat(1), 380, 916, 0.62)
    p.place(draw_trials.piranha_hole(False), 570, 964, 0.5)
    hill(p, (1110, 1090, 1130, 1120, 1080, 1100), "white")
    hill(p, (1128, 1106, 1146, 1136, 1098, 1118), "sand")
    road(p, "dune.shade", "dune", "cream")
    growth(p, (plants.palm, 50, 1240, 1.6), (lambda p, x, y, s: plants.palm(p, x, y, s, -1), 1110, 1260, 1.7))
    things(p, (draw_objects.stall, 170, 1000, 1.08, STALL), (draw_objects.hut, 690, 970, 1.12, HUT),
           (draw_machines.storage(0), 440, 1060, 0.8, (196, 178)))
    growth(p, (lambda p, x, y, s: plants.agave(p, x, y, "teal", s), 930, 1640, 1.8), (plants.palm, 70, 1830, 2.3),
           (lambda p, x, y, s: plants.palm(p, x, y, s, -1), 1090, 1840, 2.3))
    for x, y, tone in ((230, 1560, "orange"), (880, 1720, "rose")):
        p.place(lambda p, tone=tone: p.figure().solid(star_fish(), tone), x, y, 0.7)


def star_fish():
    return chunk((64, 4, 14), (78, 44, 8), (122, 48, 14), (88, 74, 8), (102, 118, 14), (64, 92, 8), (26, 118, 14),
                 (40, 74, 8), (6, 48, 14), (50, 44, 8), r=10)


sprite("comics-5", "comics5", WIDE, HIGH, coast, outline=5)
