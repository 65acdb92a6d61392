"""MenuUI and CommonUIHQ: the logo, the first screen, tabs and chests."""

import draw_interface
import plants
import props
from kit import blob, box, chunk, oval, sprite
from landscape import HIGH, WIDE, cloud, hill, plants_at, puff, volcano

MENU, LARGE = "MenuUI", "CommonUIHQ"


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
    p.figure()
    p.solid(blob((250, 1800), (262, 1600), (330, 1530), (440, 1514), (550, 1530), (616, 1600), (626, 1800)), "fur")
    for x, y in ((310, 1600), (560, 1590), (440, 1640)):
        p.flat(oval(x, y, 22, 18), "bark.shade")
    p.solid(blob((610, 1800), (640, 1590), (720, 1530), (860, 1530), (940, 1600), (960, 1800)), "teal", line=4)
    p.place(props.worker_head, 270, 1200, 2.6, turn=-5)
    p.place(props.dinosaur_head, 560, 1180, 3.0, turn=4)
    for x, y, s, tone in ((60, 1620, 190, "pine"), (1100, 1620, 200, "pine"), (250, 1650, 170, "leaf"),
                          (905, 1655, 175, "leaf"), (460, 1680, 150, "leaf"),
                          (700, 1690, 155, "leaf"), (60, 1800, 170, "leaf"), (1100, 1810, 180, "leaf")):
        p.figure()
        plants.clump(p, x, y, s, tone, line=0)
    for x, tone in ((330, "skin"), (560, "skin"), (700, "teal"), (890, "teal")):
        p.figure()
        for i in (-1, 0, 1):
            p.solid(box(x + i * 32 - 18, 1580 + abs(i) * 8, 36, 76, 18), tone, line=3.5)
    hill(p, (1800, 1770, 1780, 1790, 1770, 1800), "pine.shade")
    for x, y, tone in ((160, 1640, "rose"), (258, 1690, "sun"), (908, 1690, "rose"), (1000, 1640, "sun")):
        p.figure(4)
        plants.flower(p, x, y, 24, tone)
    for x, y, s in ((150, 1960, 2.2), (1000, 1970, 2.2)):
        plants_at(p, plants.fern, x, y, s)
    p.wash(f"M0 1750H{WIDE}V{HIGH}H0Z", "fade")


sprite(LARGE, "BootBackground", WIDE, HIGH, boot_background, outline=7)


def road_background(p):
    """Behind the friends who walk to the next level. What stands along the road moves by itself."""
    p.wash(f"M0 0H{WIDE}V1300H0Z", "day")
    p.wash(oval(330, 760, 420), "glow")
    p.flat(oval(330, 760, 110), "sun.light")
    volcano(p, 850, 1140, 0.8, ("teal", "teal.shade", "cream"))
    hill(p, (1010, 950, 1000, 970, 1020, 960), "teal.light")
    hill(p, (1080, 1110, 1060, 1100, 1050, 1090), "pine.light")
    for i in range(17):
        plants_at(p, plants.pine, i * 76 - 30, 1180 + (i * 37 % 30), 0.62 + (i * 13 % 5) * 0.06)
    hill(p, (1190, 1180, 1196, 1184, 1192, 1186), "grass")
    for grow, tone in ((9, "track.shade"), (-5, "track")):
        p.flat(blob((-80, 1330 - grow), (240, 1338 - grow), (580, 1328 - grow), (900, 1340 - grow), (1240, 1330 - grow),
                    (1240, 1500 + grow), (900, 1492 + grow), (560, 1506 + grow), (260, 1494 + grow),
                    (-80, 1500 + grow), tension=0.8), tone)
    p.wash(f"M0 1600H{WIDE}V{HIGH}H0Z", "fade")


sprite(LARGE, "RoadBackground", WIDE, HIGH, road_background, outline=5)


# What floats in the sky


sprite(MENU, "Cloud", 200, 110, lambda p: cloud(p, 98, 68, 1))
sprite(MENU, "Puff", 130, 130, lambda p: puff(p, 65, 65, 60))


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


def tab(p):
    p.figure()
    p.solid(chunk((10, 12, 30), (190, 12, 30), (190, 190, 4), (10, 190, 4)), "straw", shade=0, rim=6)


sprite(MENU, "TabActive", 200, 180, tab, border=[50, 20, 50, 60])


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
        "Leaders": props.cup}
for name, draw in TABS.items():
    draw_interface.icon(MENU, f"Tab{name}", draw, 120)
