/*
 * Checks the search for ways between waypoints on small graphs whose points have one-letter names.
 * A test builds points and links, puts objects on points, and compares the names along the found
 * path and its status: Ok, Blocked when something stands on the way, or NotFound. The same graph
 * then serves the lookups of points by place or object, the dots drawn along a path, and the
 * seeker that leads a worker from point to point. Several results depend on what stands on the
 * points at the time of the question.
 */
#include "game/workers/paths/PathGraph.h"

#include "engine/base/Random.h"
#include "game/workers/paths/PathSeeker.h"
#include "tests/game/workers/TestLevel.h"

namespace Game::Level {

class PathGraphTest : public TestLevel {};

TEST_F(PathGraphTest, GoesBackOverTheCheapestNeighbourNotTheCheapestWay) {
    // The way over A costs 1 + 1 = 2, the one over B 0.1 + 2.0025, about 2.1. Going back from E,
    // however, the search compares what it costs to reach each neighbour from S, and B with 0.1
    // beats A with 1.
    MakePaths({{"S", {0, 0}}, {"E", {2, 0}}, {"A", {1, 0}}, {"B", {0, 0.1f}}}, {"SA", "AE", "SB", "BE"});
    EXPECT_EQ(Names(graph->SearchPath(Index('S'), Index('E'))), "SBE");
}

TEST_F(PathGraphTest, AvoidsWhatStandsOnTheWayAndSaysWhenItCannot) {
    // A detour: A-B-C is short, A-D-E-C long.
    MakePaths({{"A", {0, 0}}, {"B", {1, 0}}, {"C", {2, 0}}, {"D", {0, 3}}, {"E", {2, 3}}, {"F", {9, 9}}},
              {"AB", "BC", "AD", "DE", "EC"});
    // Searches anew with each call, so each check below sees the graph as it is at that moment.
    const auto search = [&] { return graph->SearchPath(Index('A'), Index('C')); };
    int changes = 0;
    Engine::Lifetime life;
    signals.Subscribe<PathChangedSignal>(life, [&](auto&) { ++changes; });

    EXPECT_EQ(Names(search()), "ABC");
    auto& rock = world.CreateObject("Rock");
    graph->ToggleGameObjectAttachment(PointAt('B'), rock, true);
    // Attaching the same object to the same point again must change nothing and fire no signal.
    graph->ToggleGameObjectAttachment(PointAt('B'), rock, true);
    EXPECT_EQ(changes, 1) << "it stood there already";
    EXPECT_EQ(Names(search()), "ADEC");
    EXPECT_EQ(search().PathStatus, EPathStatus::Ok);

    auto& tree = world.CreateObject("Tree");
    // Now the short way is closed at B and the detour at D. The search still returns a way, the
    // shorter one of 2 against 8, and reports through the status that it is not free.
    graph->ToggleGameObjectAttachment(PointAt('D'), tree, true);
    EXPECT_EQ(Names(search()), "ABC") << "nothing is free, so the shortest";
    EXPECT_EQ(search().PathStatus, EPathStatus::Blocked);
    EXPECT_FALSE(graph->IsPathOk(Index('A'), Index('C')));

    // Nothing lies between A and B, and SearchPath leaves out what stands on the two ends.
    // SearchPathFull counts them, so the rock on B blocks it.
    EXPECT_EQ(graph->SearchPath(Index('A'), Index('B')).PathStatus, EPathStatus::Ok) << "ends don't count";
    EXPECT_EQ(graph->SearchPathFull(Index('A'), Index('B')).PathStatus, EPathStatus::Blocked);
    // F has no link at all, which is a different answer from a way that is blocked. An index of -1
    // is answered with an unreachable length.
    EXPECT_EQ(graph->SearchPath(Index('A'), Index('F')).PathStatus, EPathStatus::NotFound);
    EXPECT_EQ(graph->SearchPath(Index('A'), -1).Length(), Path::Unreachable);

    // The rock is destroyed without being detached first. The graph must stop counting it on its
    // own, so that A-B-C is free again although the tree still stands on D.
    rock.Destroy();
    world.DestroyMarked();
    clock.Advance(0.1);
    EXPECT_EQ(search().PathStatus, EPathStatus::Ok) << "what is gone blocks no more";
    EXPECT_TRUE(graph->IsPathOk(Index('A'), Index('C')));
}

TEST_F(PathGraphTest, KnowsWhatStoodOnThePathsFromTheStart) {
    graph = std::make_unique<PathGraph>(TestPathUtils::GetTestWayPoints(world), signals, clock);
    // The occupied points can be read from the table. The way 0-1-2 is Ok and 0-1-2-6 is not, so
    // something stands on 2, which counts only once it is no longer an end. In the same way 5-4-3
    // is Blocked by 4, while 3-4 is Ok.
    const struct {
        char from, to;
        const char* way;
        EPathStatus status;
    } cases[] = {
        {'0', '3', "013", EPathStatus::Ok},       {'0', '2', "012", EPathStatus::Ok},
        {'0', '6', "0126", EPathStatus::Blocked}, {'0', '5', "01345", EPathStatus::Blocked},
        {'5', '3', "543", EPathStatus::Blocked},  {'3', '4', "34", EPathStatus::Ok},
        {'0', '7', "", EPathStatus::NotFound},
    };
    for (auto& [from, to, way, status] : cases) {
        const auto path = graph->SearchPath(Index(from), Index(to));
        EXPECT_EQ(Names(path), way);
        EXPECT_EQ(path.PathStatus, status) << from << " to " << to;
    }
}

TEST_F(PathGraphTest, AnswersWhetherAWayIsFreeAsASearchWould) {
    // A field of 6 x 4 points, with ever other rocks on it. Some links are so long that a rock costs less.
    std::vector<Point> points;
    std::vector<std::string> links;
    // Numbers the points row by row from A: x = 2, y = 1 gives 8, thus I, and the last of the 24
    // is X.
    const auto name = [](int x, int y) { return static_cast<char>('A' + y * 6 + x); };
    for (int y = 0; y < 4; ++y) {
        for (int x = 0; x < 6; ++x) {
            // The last row lies at 80 instead of 3, so its links to the row above are 78 long.
            // These are the long links on which a detour may cost more than passing a rock.
            points.push_back({std::string(1, name(x, y)), {x, y == 3 ? 80 : y}});
            // Links each point to its left and upper neighbour only, which makes each link once.
            if (x > 0) links.push_back({name(x - 1, y), name(x, y)});
            if (y > 0) links.push_back({name(x, y - 1), name(x, y)});
        }
    }
    MakePaths(points, links);
    // The fixed seed repeats the same sequence in each run, so a failure can be reproduced from
    // the printed round and points.
    Engine::Random random(7);
    auto& rock = world.CreateObject("Rock");
    int free = 0;
    for (int round = 0; round < 60; ++round) {
        for (int i = 0; i < 4; ++i) {
            auto& point = *graph->GetWayPoint(random.Below(24));
            // Flips four random points per round, and a point drawn twice returns to its former
            // state. One rock may stand on many points at once, as only being occupied matters
            // here.
            graph->ToggleGameObjectAttachment(point, rock, !point.HasGameObject(rock));
        }
        for (int from = 0; from < 24; ++from) {
            for (int to = 0; to < 24; ++to) {
                // The full search is the yardstick. IsPathOk has to give the same answer for each
                // pair, including those that start and end at the same point.
                const bool isOk = graph->SearchPath(from, to).PathStatus == EPathStatus::Ok;
                ASSERT_EQ(graph->IsPathOk(from, to), isOk) << round << ": " << from << " to " << to;
                free += isOk;
            }
        }
    }
    // There are 60 x 24 x 24 = 34560 questions. The two bounds make sure that both answers occur
    // by the thousand; otherwise the comparison could pass without having tested one of them.
    EXPECT_GT(free, 3000);
    EXPECT_LT(free, 31000);
}

TEST_F(PathGraphTest, FindsPointsByPlaceAndByWhatStandsOnThem) {
    MakePaths({{"A", {0, 0}}, {"B", {1, 0}, EWayPointType::Additional}, {"C", {3, 0}}}, {"AB", "BC"});
    // At x = 1.2 the nearest point is B, 0.2 away. B is an additional point, so the search among
    // the main ones has to choose between A at 1.2 and C at 1.8.
    EXPECT_EQ(graph->GetWayPoint(Engine::Vec3(1.2f, 0, 50)), &PointAt('B')) << "depth does not count";
    EXPECT_EQ(graph->GetMainWayPoint(Engine::Vec3(1.2f, 0, 0)), &PointAt('A'));

    auto& hut = world.CreateObject("Hut");
    EXPECT_EQ(graph->GetWayPointIndex(hut), -1);
    graph->ToggleGameObjectAttachment(PointAt('C'), hut, true);
    EXPECT_EQ(graph->GetWayPointIndex(hut), Index('C'));
    // The object of a waypoint itself has an index, but GetWayPoint with an object asks on which
    // point it stands, and the point's own object stands on none.
    EXPECT_EQ(graph->GetWayPointIndex(PointAt('B').GetObject()), Index('B'));
    EXPECT_EQ(graph->GetWayPoint(PointAt('B').GetObject()), nullptr) << "nothing stands there";
}

TEST_F(PathGraphTest, KnowsHowFarApartNeighboursLie) {
    // The gaps are 1, 1.2 and 6.8. The last is left out, which gives 2.2 / 2 = 1.1; with it the
    // average would be 3.
    MakePaths({{"A", {0, 0}}, {"B", {1, 0}}, {"C", {2.2f, 0}}, {"D", {9, 0}}}, {"AB", "BC", "CD"});
    EXPECT_NEAR(graph->AverageDistanceBetweenPoints(), 1.1f, 1e-4f) << "without the long one";
    // With gaps of 2 and 4 nothing is left out, and the average is 3.
    MakePaths({{"A", {0, 0}}, {"B", {2, 0}}, {"C", {6, 0}}}, {"AB", "BC"});
    EXPECT_NEAR(graph->AverageDistanceBetweenPoints(), 3, 1e-4f) << "all are long";
}

// Does nothing when somebody is teleported; the test needs only a pointer that marks points as
// belonging to a teleporter.
struct Gate final : ITeleport {
    void Teleported(IAIFacade&) override {}
};

TEST_F(PathGraphTest, DotsAPathFromItsEndButNotInsideATeleporter) {
    MakeRow(10);
    const auto path = graph->SearchPath(Index('A'), Index('J'));
    // Length counts the 9 links, while the dots at step 1 count the points, 10 of them, with the
    // one at x = 9 first.
    EXPECT_EQ(path.Length(), 9);
    EXPECT_EQ(path.GetSteppedPathFull(1).size(), 10u);
    EXPECT_EQ(path.GetSteppedPathFull(1).front().x, 9);

    Gate gate;
    // C to H lie at x = 2 to 7. Coming from the end, the dot at 7 is still drawn, those from 6 to
    // 2 are dropped, and the row goes on at 1.
    for (char name = 'C'; name <= 'H'; ++name) PointAt(name).SetTeleport(&gate);
    std::vector<float> dots;
    for (auto& point : path.GetSteppedPathFull(1)) dots.push_back(point.x);
    EXPECT_EQ(dots, (std::vector<float>{9, 8, 7, 1, 0}));
    // The points hold the address of a local object, so it is taken back before the object goes
    // out of scope; the next check also needs points without a teleporter.
    for (char name = 'C'; name <= 'H'; ++name) PointAt(name).SetTeleport(nullptr);

    // The rock comes after the search, so the path has to look at what stands on its points now,
    // not at what stood there when it was found.
    graph->ToggleGameObjectAttachment(PointAt('F'), world.CreateObject("Rock"), true);
    EXPECT_EQ(path.GetSteppedPathToBlocker(1).size(), 5u);
}

TEST_F(PathGraphTest, LeadsAWorkerOnFromWhereHeWasHeading) {
    MakeRow(5);
    auto& worker = world.CreateObject("Worker");
    PathSeeker seeker(*graph, worker);
    seeker.SetTarget(PointAt('E').Position(), false);
    EXPECT_EQ(seeker.GetCurrentWayPoint(), &PointAt('A'));
    // Each call moves on by one point: from A to B, C and then D. The target E itself never
    // becomes the current waypoint.
    for (int i = 0; i < 3; ++i) seeker.CompleteWayPoint();
    EXPECT_EQ(seeker.GetCurrentWayPoint(), &PointAt('D')) << "one short of the target";

    seeker.Reset();
    EXPECT_EQ(seeker.GetCurrentWayPoint(), nullptr);
    // With true the new way begins at the point he was heading for before the reset. His object
    // has not moved, so a way from his place would begin at A.
    seeker.SetTarget(PointAt('E').Position(), true);
    EXPECT_EQ(seeker.GetCurrentWayPoint(), &PointAt('D')) << "though he stands at A";

    // Completes the way to its end, so there is nothing left to go on from and the same flag now
    // yields A, the place where he stands.
    for (int i = 0; i < 2; ++i) seeker.CompleteWayPoint();
    seeker.Reset();
    seeker.SetTarget(PointAt('B').Position(), true);
    EXPECT_EQ(seeker.GetCurrentWayPoint(), &PointAt('A')) << "he had arrived";
}

}  // namespace Game::Level
