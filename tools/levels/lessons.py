"""The lesson of a level, from its plan: what is said of which object, one after the other.

    "lesson": [["mill", "Mill"], ["mill_back", "Mill", "look"]]

The text is `tutorial.mill`. The player has to tap the object, and the tap counts, unless he is ahead already. Words
that may follow:
- "look": he only sees it, and taps anywhere; no hand points at it, and the text gives no order,
- "inside": the same, as soon as somebody is in there, and of the cross that calls him back,
- "drop": he has to tap what lies on the ground to be picked up, as soon as there is something,
- "later": the lesson waits until the object is there, as a meteor is after its fall,
- "Pictures/Sign": this is lit, too,
- a number: so many seconds pass before, for what the step before has begun.
Each step waits until he can order what it speaks of. What is explained after an explanation follows at once, before he
is back at work. Other lessons are a graph:
content/tutorials/LevelN.json.
"""


def state(name, following, *components):
    graph = {"type": "GraphState"} | ({"Transitions": following} if following else {})
    return {"name": name, "components": [graph, *components]}


def event(kind, number, step, text):
    fields = {"type": "SendTutorialAnalyticsEvent", "EventType": kind, "TutorialId": f"level_{number + 1}_{text}"}
    return fields | ({"StepIndex": step} if kind == "TutorialStep" else {})


def prepare(step, target, how, before, following):
    """What comes before a step: some time, then the moment in which the player can order what it speaks of."""
    # Whoever has just ordered something sees it begin.
    pause = 1 if step and not ("look" in how and "look" in before) else 0
    seconds = next((word for word in how if isinstance(word, int)), pause)
    moment = {"type": "Wait", "Seconds": seconds}
    if "inside" in how:
        return [state(f"Time for {step}", {"FINISHED": f"Step {step}", "GONE": f"Time for {step}"}, moment,
                      {"type": "WaitForCrew", "WatchedObject": target})]
    if {"look", "drop"} & {*how}:
        return [state(f"Time for {step}", {"FINISHED": f"Step {step}"}, moment)]
    ways = {"THERE": f"Step {step}", "GONE": f"Time for {step}" if "later" in how else following}
    return [state(f"Time for {step}", {"FINISHED": f"Ready {step}", "GONE": ways["GONE"]}, moment,
                  {"type": "WaitForObjectAviability", "WatchedObject": target}),
            state(f"Ready {step}", ways, {"type": "CheckIntetactableTagret", "IntetactableTagret": target,
                                          "SendTrueEvent": "THERE", "SendFalseEvent": "GONE"})]


def show(text, target, how):
    """What the chief says, and what it is about."""
    if "drop" in how:
        return {"type": "TutorialTapFSMProvider", "FSMMessage": f"tutorial.{text}"}
    second = next((word for word in how if "/" in str(word)), None)
    if second:
        return {"type": "TutorialTwoTargetFSMProvider", "FSMMessage": f"tutorial.{text}", "OneTargetObject": target,
                "TwoTargetObject": second}
    fields = {"type": "TutorialFSMProvider", "FSMMessage": f"tutorial.{text}", "TargetObject": target,
              "Enum": "AnyClick" if {"look", "inside"} & {*how} else "TargetClick"}
    return fields | ({"IsAboutCross": True} if "inside" in how else {})


def teach(number, steps):
    lesson = steps[0][0]
    states = [state("Wait", {"ON_GAME_STARTED": "Time for 0"})]
    for step, (text, target, *how) in enumerate(steps):
        following = f"Time for {step + 1}" if step + 1 < len(steps) else "End"
        target = f"Objects/{target}"
        states += prepare(step, target, how, steps[step - 1] if step else [], following)
        states.append(state(
            f"Step {step}", {"FINISHED": following}, event("TutorialStep" if step else "TutorialStart", number, step, lesson),
            show(text, target, how)))
    states.append(state("End", {}, event("TutorialFinished", number, 0, lesson)))
    return {"name": "Tutorial", "components": [{"type": "FSMMap"}, {"type": "StateMachine"}], "children": states}
