"""CommonUI and GameUI: frames, buttons, switches, bars and the small signs on them."""

import functools
import math

import props
from kit import blob, box, chunk, oval, sprite

COMMON, GAME = "CommonUI", "GameUI"


def icon(atlas, name, draw, size=96, **how):
    """A sign with room for its outline."""
    line = max(3, 5 * size / 128)
    margin = line * 1.8 / size
    sprite(atlas, name, size, size,
           lambda p: p.place(draw, size * margin, size * margin, size / 128 * (1 - 2 * margin), **how), outline=line)


# Buttons: a chunky slab with a lip below; pressed, it sinks onto the lip


def button(tone, pressed=False, width=180, height=128, r=36):
    def draw(p):
        lip = 3 if pressed else 13
        top = 18 if pressed else 8
        left, wide, high = 9, width - 18, height - 32
        p.figure()
        p.solid(box(left, top, wide, high + lip, r), f"{tone}.shade", form=False)
        face = box(left, top, wide, high, r)
        p.solid(face, tone, shade=0, rim=5)
        if not pressed:
            p.flat(box(left + 20, top + 9, wide - 40, high * 0.24, high * 0.12), "white", 0.3)
        else:
            p.flat(f"M{left - 20} {top - 20}H{left + wide + 20}V{top + 12}H{left - 20}Z", "ink", 0.14, inside=face)
    return draw


for name, tone in (("Green", "lime"), ("Blue", "blue"), ("Orange", "orange"), ("Violet", "violet")):
    sprite(COMMON, f"Button{name}", 180, 128, button(tone), border=[54, 54, 54, 50])
    sprite(COMMON, f"Button{name}Pressed", 180, 128, button(tone, True), border=[54, 54, 54, 50])
sprite(COMMON, "ButtonDisabled", 180, 128, button("stone", True), border=[54, 54, 54, 50])


def round_button(tone, pressed=False, sign=None, tint=None):
    def draw(p):
        lip, top = (3, 16) if pressed else (11, 8)
        p.figure()
        p.solid(box(9, top, 110, 100 + lip, 50), f"{tone}.shade", form=False)
        p.solid(box(9, top, 110, 100, 50), tone, shade=0, rim=5)
        if not pressed:
            p.flat(blob((26, 36), (44, 18), (84, 18), (102, 36), (84, 30), (44, 30)), "white", 0.3)
        if sign:
            p.place(sign, 33, top + 19, 0.48, tint=tint)
    return draw


def signed_button(atlas, name, tone, sign):
    sprite(atlas, name, 128, 132, round_button(tone, sign=sign))
    sprite(atlas, f"{name}Pressed", 128, 132, round_button(tone, True, sign))


for name, tone in (("Green", "lime"), ("Blue", "blue"), ("Orange", "orange")):
    sprite(COMMON, f"Round{name}", 128, 132, round_button(tone))
sprite(COMMON, "RoundBluePressed", 128, 132, round_button("blue", True))


# Signs in white, for buttons


def white(shape, line=True):
    def draw(p):
        p.figure(None if line else 0)
        for path in shape if isinstance(shape, (list, tuple)) else [shape]:
            p.solid(path, "white_petal", form=False, rim=0)
    return draw


def spokes(count, inner, outer):
    points = []
    for i in range(count):
        for turn, reach in ((-0.3, inner), (-0.2, outer), (0.2, outer), (0.3, inner)):
            a = (i + turn) * math.tau / count
            points.append((64 + math.cos(a) * reach, 64 + math.sin(a) * reach))
    return chunk(*points, r=5)


def gear(p):
    white(spokes(8, 40, 56))(p)
    p.flat(oval(64, 64, 18), "ink")


def note(p):
    p.figure()
    p.rope("M48 96V26L100 16V86", "white_petal", 12)
    p.solid(oval(38, 98, 18, 14, -15), "white_petal", form=False, rim=0)
    p.solid(oval(90, 88, 18, 14, -15), "white_petal", form=False, rim=0)
    p.solid(chunk((44, 22), (104, 10), (104, 32), (44, 44), r=4), "white_petal", form=False, rim=0)


def speaker(p):
    p.figure()
    p.solid(chunk((10, 44), (34, 44), (64, 18), (64, 110), (34, 84), (10, 84), r=8), "white_petal", form=False, rim=0)
    p.rope("M80 48Q92 64 80 80", "white_petal", 10)
    p.rope("M96 32Q118 64 96 96", "white_petal", 10)


def off(sign):
    def draw(p):
        p.place(sign, 0, 0, 1, tint="stone")
        p.figure()
        p.rope("M18 18L110 110", "red", 14)
    return draw


def loop(p):
    """Once more."""
    p.figure()
    p.rope("M98 84A40 40 0 1 1 98 46", "white_petal", 17)
    p.solid(chunk((84, 50), (118, 58), (114, 20), r=6), "white_petal", form=False, rim=0)


def film(p):
    """A reward for watching."""
    p.figure()
    p.solid(box(8, 22, 112, 84, 18), "white_petal", form=False, rim=0)
    p.flat(chunk((50, 42), (88, 64), (50, 86), r=7), "ink")


def envelope(p):
    p.figure()
    p.solid(box(8, 24, 112, 82, 14), "white_petal", rim=0)
    p.stroke("M18 36L64 74L110 36", "ink", 7)


pause = white([box(26, 18, 28, 92, 10), box(74, 18, 28, 92, 10)])
close = white(chunk((18, 38), (38, 18), (64, 44), (90, 18), (110, 38), (84, 64), (110, 90), (90, 110), (64, 84),
                    (38, 110), (18, 90), (44, 64), r=8))
plus = white(chunk((48, 14), (80, 14), (80, 48), (114, 48), (114, 80), (80, 80), (80, 114), (48, 114), (48, 80),
                   (14, 80), (14, 48), (48, 48), r=9))
following = white(chunk((12, 46), (60, 46), (60, 18), (118, 64), (60, 110), (60, 82), (12, 82), r=10))
for name, draw in {"Next": following, "Settings": gear, "Music": note, "Sound": speaker, "Restart": loop, "Video": film,
                   "Mail": envelope, "MusicOff": off(note), "SoundOff": off(speaker)}.items():
    icon(COMMON, f"Sign{name}", draw, 80)
signed_button(COMMON, "ButtonClose", "red", close)
signed_button(COMMON, "ButtonSettings", "blue", gear)
signed_button(COMMON, "ButtonPlus", "lime", plus)
signed_button(GAME, "ButtonPause", "blue", pause)
signed_button(GAME, "ButtonCancel", "orange", close)


# Coloured signs


for name, draw in {"Coin": props.coin, "Star": props.star, "Heart": props.heart, "Energy": props.bolt,
                   "Hammer": props.hammer, "Clock": props.clock,
                   "Check": props.check, "Lock": props.lock, "Arrow": props.arrow,
                   "Exclamation": props.exclamation}.items():
    icon(COMMON, name, draw, 112)
icon(COMMON, "StarEmpty", props.star, 112, tint="slate")
icon(COMMON, "HeartEmpty", props.heart, 112, tint="slate")
icon(COMMON, "HeartLarge", props.heart, 256)
icon(COMMON, "HeartLargeLeft", props.left_half_heart, 256)
icon(COMMON, "HeartLargeRight", props.right_half_heart, 256)
icon(COMMON, "HeartEndless", props.endless_heart, 256)
icon(COMMON, "StarLarge", props.star, 256)
icon(COMMON, "StarLargeEmpty", props.star, 256, tint="slate")


# Frames


def panel(p):
    """The window of the game: a frame of wood lashed at its corners, a hide stretched inside."""
    p.figure()
    p.solid(box(22, 22, 216, 220, 46), "wood", shade=11, rim=6)
    p.stroke("M92 33h30M140 35h34M88 228h40M150 226h24M33 96v34M227 120v40", "wood.shade", 4)
    hide = box(46, 46, 168, 168, 28)
    p.solid(hide, "cream.shade", line=3, form=False)
    p.flat(box(46, 55, 168, 190, 28), "cream", inside=hide)
    for x, y, turn in ((44, 44, 45), (216, 44, -45), (44, 216, -45), (216, 216, 45)):
        p.solid(box(x - 30, y - 17, 60, 13, 6), "red", line=2.5, shade=4, turn=f"rotate({turn - 90} {x} {y})")
        p.solid(box(x - 30, y - 1, 60, 13, 6), "red", line=2.5, shade=4, turn=f"rotate({turn - 90} {x} {y})")


sprite(COMMON, "Panel", 260, 264, panel, border=[84, 84, 84, 84], outline=6)


def inset(p):
    """A field set into a panel."""
    shape = box(6, 6, 116, 116, 24)
    p.flat(shape, "cream.shade")
    p.flat(box(6, 12, 116, 110, 24), "cream", inside=shape)


sprite(COMMON, "InsetLight", 128, 128, inset, border=[40, 40, 40, 40])


def card(tone):
    def draw(p):
        p.figure()
        p.solid(box(9, 8, 142, 138, 28), tone, shade=9, rim=5)
    return draw


for name, tone in (("", "cream"), ("Blue", "sky"), ("Gold", "straw"), ("Violet", "violet"), ("Dark", "bark")):
    sprite(COMMON, f"Card{name}", 160, 160, card(tone), border=[46, 50, 46, 46], outline=4)


def banner(p):
    """The headline of a window: a ribbon of cloth over a plank."""
    p.figure()
    p.solid(chunk((10, 44), (70, 40), (70, 118), (10, 122), (30, 82), r=5), "red.shade", form=False)
    p.solid(chunk((410, 44), (350, 40), (350, 118), (410, 122), (390, 82), r=5), "red.shade", form=False)
    p.solid(chunk((44, 14), (376, 14), (372, 100), (48, 100), r=18), "red", line=3, shade=10, rim=5)
    p.stroke("M74 28H346M78 86H342", "sun", 5, 0.9)


sprite(COMMON, "Banner", 420, 136, banner, border=[110, 0, 110, 0], outline=6)


def speech(p):
    p.figure()
    p.solid(chunk((9, 8, 36), (211, 8, 36), (211, 146, 36), (96, 146, 6), (62, 182, 8), (62, 146, 6), (9, 146, 36)),
            "cream", shade=9)


sprite(COMMON, "Bubble", 220, 200, speech, border=[104, 90, 60, 50])


def capsule(p):
    """The ground of a counter."""
    shape = box(6, 6, 116, 60, 30)
    p.figure(4)
    p.solid(shape, "bark", rim=0, shade=0, form=False)
    p.flat("M0 0H128V15H0Z", "ink", 0.22, inside=shape)


sprite(COMMON, "Counter", 128, 76, capsule, border=[38, 0, 38, 0], outline=4)


def badge(tone):
    def draw(p):
        p.figure()
        p.solid(oval(34, 32, 25), tone, shade=6)
    return draw


sprite(COMMON, "BadgeRed", 68, 70, badge("red"), outline=4)


# Switches and bars


def tick_box(on):
    def draw(p):
        p.figure()
        p.solid(box(9, 8, 74, 74, 18), "cream", shade=0, rim=0, form=False)
        p.flat(box(13, 12, 66, 12, 6), "cream.shade")
        if on:
            p.place(props.check, 16, 6, 0.6)
    return draw


sprite(COMMON, "CheckboxOn", 92, 94, tick_box(True))
sprite(COMMON, "CheckboxOff", 92, 94, tick_box(False))


def bar_back(height):
    def draw(p):
        shape = box(7, 6, 86, height - 16, height / 2)
        p.figure(4)
        p.solid(shape, "bark.shade", rim=0, shade=0, form=False)
        p.flat(f"M0 0H100V{height * 0.28}H0Z", "ink", 0.35, inside=shape)
    return draw


def bar_fill(tone, height):
    def draw(p):
        shape = box(0, 0, 64, height, height / 2)
        p.solid(shape, tone, rim=0, shade=height * 0.22)
        p.flat(box(height * 0.3, height * 0.16, 64 - height * 0.6, height * 0.2, height * 0.1), "white", 0.55)
    return draw


sprite(COMMON, "BarBack", 100, 60, bar_back(60), border=[30, 0, 30, 0], outline=4)
sprite(COMMON, "BarBackSmall", 100, 36, bar_back(36), border=[18, 0, 18, 0], outline=4)
for name, tone in (("Green", "lime"), ("Orange", "orange"), ("Gold", "sun")):
    sprite(COMMON, f"Bar{name}", 64, 36, bar_fill(tone, 36), border=[20, 0, 20, 0])
    sprite(COMMON, f"Bar{name}Small", 64, 16, bar_fill(tone, 16), border=[10, 0, 10, 0])


# Light and helpers


def rays(p):
    for i in range(12):
        a, half = i * math.tau / 12, 0.13
        p.wash(f"M256 256L{256 + 250 * math.cos(a - half):.1f} {256 + 250 * math.sin(a - half):.1f}"
               f"L{256 + 250 * math.cos(a + half):.1f} {256 + 250 * math.sin(a + half):.1f}Z", "ray")


sprite(COMMON, "Rays", 512, 512, rays)
sprite(COMMON, "Glow", 256, 256, lambda p: p.wash(oval(128, 128, 126), "glow"))
sprite(COMMON, "GlowGold", 256, 256, lambda p: p.wash(oval(128, 128, 126), "gold"))
sprite(COMMON, "White", 16, 16, lambda p: p.flat("M0 0H16V16H0Z", "white"), border=[4, 4, 4, 4])
sprite(COMMON, "Sparkle", 64, 64, lambda p: p.flat("M32 2Q35 29 62 32Q35 35 32 62Q29 35 2 32Q29 29 32 2Z", "white"))
for name, tone in (("Red", "red"), ("Yellow", "sun"), ("Green", "lime"), ("Blue", "blue"), ("Violet", "violet")):
    sprite(COMMON, f"Confetti{name}", 30, 22, lambda p, tone=tone: p.flat(chunk((3, 7), (24, 2), (28, 15), (7, 20),
                                                                                r=3), tone))


def hand(p):
    """The pointer of the lessons; its tip is the pivot."""
    p.figure()
    p.solid(blob((30, 18), (40, 8), (52, 18), (58, 52), (76, 54), (94, 58), (112, 66), (118, 92), (106, 124), (66, 130),
                 (44, 112), (22, 84),
                 (30, 74), (42, 80), tension=0.8), "skin", shade=9)
    p.stroke("M60 56l3 16M79 58l3 15M97 64l2 13", "skin.shade", 5)
    p.solid(chunk((58, 122), (110, 116), (116, 142), (62, 148), r=8), "hide", line=2.5)


sprite(COMMON, "Hand", 132, 160, hand, pivot=(0.3, 0.95), outline=5)


def spinner(p):
    for i in range(8):
        a = i * math.tau / 8
        p.flat(oval(64 + math.cos(a) * 46, 64 + math.sin(a) * 46, 5 + i * 0.9), "white", 0.3 + i * 0.1)


sprite(COMMON, "Spinner", 128, 128, spinner)


# The level's display


def plank(p):
    p.figure()
    p.solid(box(9, 8, 132, 96, 28), "bark", shade=9, rim=5)


sprite(GAME, "PlankDark", 150, 120, plank, border=[46, 46, 46, 46])


def slot(p):
    p.figure()
    p.solid(box(8, 7, 108, 108, 30), "cream", shade=8)


sprite(GAME, "Slot", 124, 130, slot, border=[40, 44, 40, 40], outline=4)


def time_frame(p):
    """Around the time bar, with three notches for the stars."""
    p.figure()
    p.solid(box(9, 8, 182, 62, 31), "wood", shade=7, rim=4)
    p.solid(box(20, 18, 160, 40, 20), "bark.shade", line=2.5, rim=0, shade=0, form=False)


sprite(GAME, "TimeFrame", 200, 84, time_frame, border=[52, 0, 52, 0])


icon(GAME, "MarkComplete", props.check, 80)
icon(GAME, "Lock", props.lock, 80)
icon(GAME, "Buy", functools.partial(round_button("lime", sign=plus)), 80)
icon(GAME, "ArrowDown", props.arrow, 96, turn=90)
icon(GAME, "ArrowUp", props.arrow, 96, turn=-90)
sprite(GAME, "CountBackground", 68, 70, badge("blue"), border=[30, 0, 30, 0], outline=4)


def dial(p):
    """The ring of a running timer, filled around by the display."""
    p.flat("M80 4A76 76 0 1 1 79.9 4ZM80 20A60 60 0 1 0 80.1 20Z", "lime")
    p.stroke("M24 50A62 62 0 0 1 80 12", "lime.light", 6)


sprite(GAME, "TimerRing", 160, 160, dial)


def dotted_circle(p):
    """Round what a tutorial wants tapped."""
    p.figure()
    for i in range(20):
        angle = math.tau * i / 20
        p.solid(oval(128 + 114 * math.cos(angle), 127 + 114 * math.sin(angle), 7), "white", form=False)


def full_circle(p):
    p.flat("M128 5A122 122 0 1 1 127.9 5ZM128 29A98 98 0 1 0 128.1 29Z", "ink")
    p.flat("M128 11A116 116 0 1 1 127.9 11ZM128 23A104 104 0 1 0 128.1 23Z", "sun")


sprite(GAME, "RingDotted", 256, 256, dotted_circle, outline=4)
sprite(GAME, "Ring", 256, 256, full_circle)


def dial_back(p):
    p.figure(3).solid(oval(80, 80, 76), "bark.shade", form=False).close()
    p.flat(oval(80, 80, 56), "cream")


sprite(GAME, "TimerRingBack", 160, 160, dial_back)
