"""The countries that the clan travels through, shown behind the menu: atlases comics-1, comics-2, ..."""

import random

import draw_machines
import draw_objects
import draw_trials
import draw_yields
import plants
import props
from countries import COUNTRIES
from kit import blob, chunk, oval, sprite
from landscape import HIGH, WIDE, hill, plants_at, puff, volcano


def sky(p, light, sun=(300, 330)):
    p.wash(f"M0 0H{WIDE}V1100H0Z", light)
    p.wash(oval(*sun, 330), "glow")
    p.flat(oval(*sun, 84), "sun.light")


def forest(p, tones, seed):
    chance = random.Random(seed)
    for i in range(16):
        plants_at(p, lambda p, x, y, s: plants.pine(p, x, y, s, tones[i % len(tones)]), chance.uniform(0, WIDE),
                  1010 + chance.uniform(0, 30), 0.5)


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
    for i, (x, y) in enumerate(((250, 1500), (300, 1540), (880, 1480), (830, 1440), (930, 1800), (220, 1780))):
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


# Clouds, the smoke over the crater, the fire and the people move and belong to templates/MenuBackground, so all countries have
# their crater and the place of the fire where the valley has them.
CRATER = 760, 1150, 1.26


def valley(p):
    sky(p, "day", (260, 700))
    volcano(p, *CRATER, ("slate.light", "slate", "orange"))
    hill(p, (930, 880, 950, 900, 860, 930), "teal.light")
    hill(p, (1000, 960, 900, 960, 1010, 950), "pine.light")
    forest(p, ("pine",), 3)
    hill(p, (1020, 1060, 1030, 1050, 1080, 1030), "grass.shade")
    hill(p, (1100, 1070, 1120, 1090, 1060, 1110), "grass")
    road(p, "track.shade", "track", "stone.light")
    growth(p, (plants.round_tree, 60, 1180, 1.25), (plants.pine, 1070, 1140, 1.15), (plants.round_tree, 1130, 1250, 1.3))
    things(p, (draw_objects.hut, 150, 950, 1.12, HUT), (draw_objects.totem, 452, 960, 0.88, TOTEM),
           (draw_objects.big_hut, 650, 912, 1.08, BIG_HUT))
    growth(p, (plants.fern, 960, 1620, 1.5), (plants.fern, 200, 1640, 1.5),
           (plants.round_tree, 60, 1880, 1.9), (plants.round_tree, 1110, 1930, 1.9))
    flowers(p, ("rose", "white_petal", "sun", "violet"))


def coast(p):
    sky(p, "day", (260, 700))
    p.flat(f"M0 990H{WIDE}V1300H0Z", "water.shade")
    volcano(p, *CRATER, ("teal", "teal.shade", "orange"))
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


def mountains(p):
    sky(p, "day", (540, 640))
    volcano(p, 230, 1100, 1.05, ("slate.light", "slate", "snow.light"))
    volcano(p, *CRATER, ("slate.light", "slate", "snow.light"))
    hill(p, (960, 900, 950, 920, 890, 950), "snow.shade")
    forest(p, ("pine", "snow"), 8)
    hill(p, (1040, 1060, 1030, 1050, 1070, 1030), "snow")
    hill(p, (1110, 1080, 1120, 1100, 1070, 1110), "snow.light")
    road(p, "frost.shade", "frost", "stone.light")
    snowy = lambda p, x, y, s: plants.pine(p, x, y, s, "snow")
    growth(p, (plants.pine, 60, 1180, 1.5), (snowy, 1100, 1200, 1.5))
    p.place(draw_objects.nest, 150, 990, 1.08, size=NEST, tint=COUNTRIES["Snow"])
    things(p, (draw_objects.big_hut, 650, 912, 1.08, BIG_HUT), (draw_machines.molehill(True), 180, 1500, 1.0, (184, 140)))
    growth(p, (plants.pine, 1080, 1600, 1.9), (snowy, 960, 1680, 1.4), (snowy, 70, 1850, 2.4), (plants.pine, 1110, 1920, 2.4),
           (plants.pine, 230, 1720, 1.3))


def fire_land(p):
    sky(p, "dawn", (250, 660))
    volcano(p, *CRATER, ("violet", "violet.shade", "orange"))
    hill(p, (960, 930, 990, 960, 930, 970), "violet.shade")
    hill(p, (1050, 1070, 1030, 1060, 1090, 1040), "umber")
    p.flat(blob((690, 1060), (760, 1060), (810, 1130), (1000, 1190), (1200, 1210), (1200, 1280), (960, 1250),
                (740, 1170)), "orange")
    p.flat(blob((705, 1070), (745, 1070), (800, 1150), (1000, 1206), (1200, 1226), (1200, 1256), (960, 1228),
                (750, 1156)), "sun")
    hill(p, (1130, 1110, 1150, 1220, 1260, 1290), "ash")
    road(p, "cinder.shade", "cinder", "slate")
    # Somebody found out what lava is good for.
    p.figure()
    p.rope("M985 1330L905 1130", "wood", 12)
    p.place(props.meat, 850, 1050, 0.95)
    things(p, (draw_machines.portal(True), 170, 970, 1.15, (212, 220)),
           (draw_trials.cauldron(True), 650, 1180, 0.7, (208, 218)), (draw_objects.gem_rock(0), 190, 1480, 1.0, (188, 166)), (draw_machines.meteor(0), 400, 1030, 0.8, (184, 156)))
    for x, y, s in ((70, 1900, 2.1), (1080, 1940, 2.1)):
        plants.bare_tree(p, x, y, s)


def eruption(p):
    """The day on which it all began: the mountain coughs, and only the totem keeps its calm."""
    sky(p, "dawn", (250, 660))
    volcano(p, *CRATER, ("slate", "slate.shade", "orange"))
    p.flat(blob((700, 690), (724, 560), (690, 430), (760, 330), (830, 430), (800, 560), (822, 690), (760, 720)), "orange")
    p.flat(blob((728, 690), (744, 580), (728, 480), (762, 410), (794, 490), (778, 590), (794, 690), (760, 706)), "sun")
    for x, y, r in ((640, 330, 84), (890, 300, 96), (760, 220, 120), (560, 240, 66), (980, 200, 70)):
        puff(p, x, y, r, 0.85)
    for x, y, scale in ((180, 250, 0.95), (430, 420, 0.7), (900, 560, 0.62)):
        p.place(draw_trials.falling_meteor, x, y, scale, size=(190, 200))
    hill(p, (960, 930, 990, 960, 930, 970), "pine.shade")
    forest(p, ("pine",), 5)
    hill(p, (1050, 1070, 1030, 1060, 1090, 1040), "pine")
    hill(p, (1110, 1080, 1120, 1100, 1070, 1110), "grass.shade")
    road(p, "track.shade", "track", "stone.light")
    things(p, (draw_objects.ruin, 150, 1020, 1.2, (270, 190)), (draw_objects.totem, 452, 960, 0.88, TOTEM),
           (draw_objects.ruin, 700, 1040, 1.2, (270, 190)), (draw_machines.meteor(0), 800, 1420, 1.1, (184, 156)),
           (draw_trials.trunk(0), 150, 1440, 1.0, (262, 146)))
    growth(p, (plants.bare_tree, 70, 1880, 2.0), (plants.round_tree, 1110, 1930, 1.9))


for number, country in ((2, valley), (4, fire_land), (5, coast)):
    sprite(f"comics-{number}", f"comics{number}", WIDE, HIGH, country, outline=5)
