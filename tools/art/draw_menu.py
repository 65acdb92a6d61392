"""MenuUI and CommonUIHQ: the logo, the large backgrounds, tabs and chests."""

import functools
import random

import draw_interface
import draw_objects
import plants
import props
from kit import blob, box, chunk, oval, sprite

MENU, LARGE = "MenuUI", "CommonUIHQ"
WIDE, HIGH = 1152, 2016


# Backgrounds. They cover every screen from 3:4 to 9:21; what matters stands in the middle 800 x 1500 pixels.


def hill(p, crest, tone):
    """Land that rolls from one side to the other and fills everything below."""
    points = [(-80, crest[0])] + [(WIDE * i / (len(crest) - 1), y) for i,
                                  y in enumerate(crest)] + [(WIDE + 80, crest[-1])]
    p.flat(blob(*points, (WIDE + 80, HIGH + 80), (-80, HIGH + 80), tension=0.8), tone)


def cloud(p, x, y, size, alpha=0.9):
    shape = blob(*((x + a * size, y + b * size) for a, b in ((-90, 20), (-80, -14), (-44, -22), (-20, -56), (28, -54),
                                                             (50, -24), (84, -18), (94, 18),
                                                             (60, 30), (-60, 30))))
    p.flat(shape, "white", alpha)
    p.flat(blob(*((x + a * size, y + b * size) for a, b in ((-88, 16), (-30, 8), (30, 12), (92, 8), (62, 32),
                                                            (-62, 32)))), "sky.light", alpha * 0.8,
           inside=shape)


def volcano(p, x, foot, size, tones):
    base, shade, light = tones
    s = size
    cone = blob((x - 300 * s, foot), (x - 160 * s, foot - 180 * s), (x - 74 * s, foot - 350 * s),
                (x - 50 * s, foot - 372 * s), (x + 50 * s, foot - 372 * s),
                (x + 74 * s, foot - 350 * s), (x + 150 * s, foot - 190 * s), (x + 300 * s, foot), (x, foot + 60 * s),
                tension=0.8)
    p.flat(cone, base)
    p.flat(blob((x + 30 * s, foot - 380 * s), (x + 90 * s, foot - 360 * s), (x + 320 * s, foot),
                (x + 60 * s, foot + 40 * s), (x + 90 * s, foot - 140 * s),
                (x + 40 * s, foot - 240 * s)), shade, 0.8, inside=cone)
    p.flat(blob((x - 70 * s, foot - 374 * s), (x, foot - 358 * s), (x + 70 * s, foot - 374 * s),
                (x + 86 * s, foot - 318 * s), (x + 52 * s, foot - 290 * s),
                (x + 26 * s, foot - 322 * s), (x, foot - 252 * s), (x - 30 * s, foot - 318 * s),
                (x - 58 * s, foot - 282 * s), (x - 92 * s, foot - 314 * s)),
           light, inside=cone)
    for i, (dx, dy, r) in enumerate(((4, 400, 34), (30, 450, 46), (10, 512, 58), (60, 580, 70))):
        u, v, r = x + dx * s, foot - dy * s, r * s
        p.flat(blob((u - r, v + r * 0.3), (u - r * 0.9, v - r * 0.4), (u - r * 0.2, v - r * 0.9),
                    (u + r * 0.7, v - r * 0.7), (u + r, v + r * 0.1),
                    (u + r * 0.5, v + r * 0.8), (u - r * 0.5, v + r * 0.8)), "white", 0.8 - i * 0.14)


def menu_background(p):
    chance = random.Random(3)
    p.wash(f"M0 0H{WIDE}V1100H0Z", "day")
    p.wash(oval(300, 330, 330), "glow")
    p.flat(oval(300, 330, 84), "sun.light")
    for x, y, s in ((190, 560, 1.1), (930, 300, 1.25), (1010, 700, 0.9), (560, 160, 0.8)):
        cloud(p, x, y, s)
    volcano(p, 760, 1030, 1.25, ("slate.light", "slate", "orange"))
    hill(p, (930, 880, 950, 900, 860, 930), "teal.light")
    hill(p, (1000, 960, 900, 960, 1010, 950), "pine.light")
    for _ in range(16):
        x = chance.uniform(0, WIDE)
        plants_at(p, plants.pine, x, 1010 + chance.uniform(0, 30), 0.5)
    hill(p, (1020, 1060, 1030, 1050, 1080, 1030), "grass.shade")
    hill(p, (1100, 1070, 1120, 1090, 1060, 1110), "grass")
    # The path from the huts to the player.
    path = blob((500, 1130), (620, 1130), (640, 1220), (560, 1330), (600, 1480), (790, 1640), (900, 2100), (240, 2100),
                (330, 1660), (420, 1480), (400, 1320),
                (500, 1210))
    p.flat(path, "earth.shade")
    p.flat(blob((512, 1130), (608, 1130), (622, 1222), (546, 1334), (588, 1494), (768, 1650), (874, 2100), (266, 2100),
                (350, 1664), (436, 1484), (418, 1326),
                (514, 1216)), "earth")
    for x, y, s in ((520, 1420, 8), (610, 1600, 12), (470, 1720, 13), (690, 1820, 15), (540, 1290, 7)):
        p.flat(oval(x + 2, y + 3, s * 1.3, s * 0.8), "earth.shade")
        p.flat(oval(x, y, s * 1.2, s * 0.7), "stone.light")
    for draw, x, y, s in ((plants.round_tree, 90, 1180, 1.25), (plants.pine, 250, 1130, 1.1),
                          (plants.pine, 1010, 1140, 1.15), (plants.round_tree, 1100, 1210, 1.3)):
        plants_at(p, draw, x, y, s)
    p.place(draw_objects.hut, 130, 930, 1.15, size=(270, 290))
    p.place(draw_objects.big_hut, 690, 950, 1.2, size=(310, 290))
    p.place(draw_objects.campfire(1), 500, 1130, 1.0, size=(152, 162))
    p.place(draw_objects.totem, 40, 1240, 1.2, size=(136, 262))
    for draw, x, y, s in ((plants.palm, 1040, 1560, 1.5), (plants.fern, 960, 1620, 1.5), (plants.fern, 200, 1640, 1.5),
                          (plants.round_tree, 60, 1880, 1.9),
                          (plants.round_tree, 1110, 1930, 1.9)):
        plants_at(p, draw, x, y, s)
    for x, y, tone in ((250, 1500, "rose"), (300, 1540, "white_petal"), (880, 1480, "sun"), (830, 1440, "violet"),
                       (930, 1800, "rose"), (220, 1780, "sun")):
        p.figure(3)
        plants.flower(p, x, y, 17, tone)


def plants_at(p, draw, x, y, size):
    p.close()
    draw(p, x, y, size)
    p.close()


def boot_background(p):
    """Dawn over the valley; two friends look who is coming."""
    p.wash(f"M0 0H{WIDE}V1300H0Z", "dawn")
    p.wash(oval(576, 1080, 620), "glow")
    p.flat(oval(576, 1070, 170), "sun.light")
    for x, y, s in ((200, 420, 1.2), (960, 560, 1.3), (880, 220, 0.9), (120, 760, 0.9)):
        cloud(p, x, y, s, 0.5)
    volcano(p, 890, 1180, 1.2, ("violet", "violet.shade", "orange"))
    volcano(p, 150, 1200, 0.8, ("violet", "violet.shade", "berry.light"))
    hill(p, (1130, 1090, 1150, 1120, 1070, 1130), "violet.shade")
    hill(p, (1190, 1220, 1170, 1200, 1230, 1180), "pine.shade")
    for i in range(15):
        plants_at(p, plants.pine, i * 84 - 10, 1290 + (i * 37 % 40), 0.8 + (i * 13 % 5) * 0.08)
    hill(p, (1320, 1280, 1300, 1310, 1270, 1330), "pine")
    p.place(functools.partial(props.worker_head), 270, 1290, 2.5, turn=-5)
    p.place(props.dinosaur_head, 540, 1220, 3.0, turn=4)
    for x, y, s, tone in ((60, 1620, 190, "pine"), (1100, 1620, 200, "pine"), (250, 1650, 170, "leaf"),
                          (905, 1655, 175, "leaf"), (460, 1680, 150, "leaf"),
                          (700, 1690, 155, "leaf"), (60, 1800, 170, "leaf"), (1100, 1810, 180, "leaf")):
        p.figure()
        plants.clump(p, x, y, s, tone, line=0)
    hill(p, (1800, 1770, 1780, 1790, 1770, 1800), "pine.shade")
    for x, y, tone in ((180, 1740, "rose"), (330, 1770, "sun"), (840, 1760, "rose"), (980, 1730, "sun"),
                       (590, 1790, "white_petal")):
        p.figure(4)
        plants.flower(p, x, y, 24, tone)
    for x, y, s in ((150, 1960, 2.2), (1000, 1970, 2.2)):
        plants_at(p, plants.fern, x, y, s)
    p.wash(f"M0 1750H{WIDE}V{HIGH}H0Z", "fade")


sprite(MENU, "MenuBackground", WIDE, HIGH, menu_background, outline=5)
sprite(LARGE, "BootBackground", WIDE, HIGH, boot_background, outline=7)


# The name of the game, letter by letter on a plank


LETTERS = (("B", 128, -7, 18), ("r", 226, -5, 6), ("e", 312, -3, -2), ("n", 410, -1, -6), ("n", 514, 1, -6),
           ("v", 612, 3, -2), ("a", 704, 5, 5), ("l", 778, 6, 12),
           ("e", 852, 8, 22))


def logo(p):
    p.figure()
    p.place(props.dinosaur_head, 640, 4, 1.3, turn=8)
    for width, tone, drop in ((38, "ink", 12), (38, "ink", 0), (19, "ginger.shade", 8), (19, "ginger.shade", 0)):
        for letter, x, turn, lift in LETTERS:
            p.letter(letter, x, 252 + lift + drop, 196, tone, turn, width)
    for letter, x, turn, lift in LETTERS:
        p.letter(letter, x, 252 + lift, 196, "letter", turn)


sprite(LARGE, "Logo", 990, 350, logo, outline=8)


# Tabs


def tab(active):
    def draw(p):
        p.figure()
        p.solid(chunk((10, 12 if active else 26, 30), (190, 12 if active else 26, 30), (190, 190, 4), (10, 190, 4)),
                "lime" if active else "wood", shade=0, rim=6)
    return draw


sprite(MENU, "Tab", 200, 180, tab(False), border=[50, 20, 50, 60])
sprite(MENU, "TabActive", 200, 180, tab(True), border=[50, 20, 50, 60])


def tab_bar(p):
    p.figure()
    p.solid("M-20 16H148V200H-20Z", "bark", shade=0, rim=6)


sprite(MENU, "TabBar", 128, 170, tab_bar, border=[20, 20, 20, 40])


def shop(p):
    p.figure()
    p.solid(box(20, 56, 88, 58, 8), "hide", shade=8)
    p.solid(box(34, 74, 26, 40, 6), "night", line=2, rim=0)
    p.solid(box(70, 74, 28, 22, 5), "sky", line=2, rim=0)
    for i, tone in enumerate(("red", "cream", "red", "cream")):
        x = 12 + i * 26
        p.solid(f"M{x + 3} 20H{x + 24}L{x + 26} 54Q{x + 13} 74 {x} 54Z", tone, line=2, shade=6)


TABS = {"Home": props.hut, "Market": shop, "Storage": props.bolt, "Teams": props.worker_head,
        "Leaders": draw_interface.cup}
for name, draw in TABS.items():
    draw_interface.icon(MENU, f"Tab{name}", draw, 120)


# Chests


CHESTS = {"Level": ("wood", "sun"), "Star": ("blue", "sun"), "Ad": ("lime", "cream"), "SuperAd": ("violet", "sun"),
          "Sale": ("red", "sun"), "Daily": ("teal", "cream")}
for name, (tone, trim) in CHESTS.items():
    draw_interface.icon(MENU, f"Chest{name}", functools.partial(props.chest, tone=tone, trim=trim), 256)
    draw_interface.icon(MENU, f"Chest{name}Open", functools.partial(props.chest, tone=tone, trim=trim, opened=True),
                        256)
