/*
 * Drives one Locomotion, the mover, in steps of 1/30 s over small drawn ground plans, and checks
 * where it goes, when it stops and what it reports. xUnit creates a new instance for each test
 * case, so the constructor sets up the managers, the navmesh and the mover, and Dispose takes the
 * managers down again. Both managers are static singletons, hence the shared collection, whose
 * test classes do not run in parallel. A typical test puts standing characters into the crowd with
 * AddOther, gives one move command and calls RunUntil, which hands the crowd to each update.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Rules;

[Collection(nameof(DataManager))]
public sealed class LocomotionTests : IDisposable
{
    const int Zone = 1, Route = 5;
    const float Frame = 1 / 30f, Speed = 6;

    readonly Locomotion mover = new();
    readonly List<ICharacterAi> crowd = [];
    /// <summary>
    /// The handler that the constructor adds counts here; a forced report raises both numbers.
    /// </summary>
    int reports, forcedReports;

    public LocomotionTests()
    {
        DataManager.Reinstall();
        PathFindManager.Reinstall();
        // Each character is a square of 10 m and the last row lies at z 0 to 10. The ground thus
        // spans 40 by 30 m, with a hole at x 10 to 30 and z 10 to 20.
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Zone, 10, "....", ".  .", "...."));
        mover.Init(Zone, 1, bUser: true, 0.5f, 10, updatable: true);
        mover.notify += (_, force) =>
        {
            reports++;
            if (force)
                forcedReports++;
        };
        // The place is 7 m above the ground and must still be accepted. The handler is added
        // before this call, so a report of the placement would be counted too; the joystick test
        // needs the forced count to be 0 afterwards.
        Assert.True(mover.Locate(new Vector3(5, 7, 5), Vector3.UnitX, force: false));
    }

    public void Dispose()
    {
        PathFindManager.Uninstall();
        DataManager.Uninstall();
    }

    /// <summary>
    /// The crowd holds ICharacterAi elements, so a bare Locomotion needs this wrapper to stand in
    /// it.
    /// </summary>
    sealed class Other(Locomotion locomotion) : ICharacterAi
    {
        public Locomotion GetLocomotion() => locomotion;
    }

    /// <summary>
    /// Places a character and adds it to the crowd. No test here updates it afterwards, so it stays
    /// where it is put. The mover has id 1, so callers pass ids from 2 on.
    /// </summary>
    Locomotion AddOther(int id, float x, float z, float size = 0.5f, int height = 10)
    {
        var other = new Locomotion();
        other.Init(Zone, id, bUser: false, size, height, updatable: true);
        other.Locate(new Vector3(x, 0, z), Vector3.UnitZ, force: true);
        crowd.Add(new Other(other));
        return other;
    }

    /// <summary>Moves until the condition holds, and returns the seconds that it took.</summary>
    float RunUntil(Func<bool> isDone, float atMost = 60)
    {
        // The condition is evaluated once before each update. One with side effects, like the
        // pacing target of the chases, therefore advances once per frame, and one that holds from
        // the start gives 0.
        float time = 0;
        for (; !isDone(); time += Frame)
        {
            // Without this limit a character that stands still or circles without end would hang
            // the test; now it fails and shows its last position.
            Assert.True(time < atMost, $"after {time} s at {mover.Position}");
            mover.Update(Frame, Speed, crowd);
            // NaN or infinity in X or Z carries over into the sum, so one check covers both.
            Assert.True(float.IsFinite(mover.Position.X + mover.Position.Z));
        }
        return time;
    }

    [Fact]
    public void A_character_walks_around_a_hole_in_the_navmesh_at_the_given_speed()
    {
        // The destination is the mover's own position, for which the search returns Fail rather
        // than a path of length 0.
        Assert.Equal(ePathfindResult.Fail, mover.MovePathfind(ePathfindMethod.PathFind, mover.Position, calcForward: true, 0));
        Assert.Equal(ePathfindResult.Success, mover.Move(ePathfindMethod.PathFind, new(35, 0, 25), Speed, nearLocomotions: null, calcForward: true));
        mover.Update(0, Speed, nearLocomotions: null); // a frame of 0 seconds does not end the walk
        var time = RunUntil(() => mover.IsStop);
        Assert.Equal((25.5f + 15.8f - mover.arrivalDist) / Speed, time, 0.2f); // 25.5 m to the hole's corner at 30, 10, then 15.8 m to the goal
        Assert.True(mover.Position.Distance2D(new(35, 0, 25)) <= mover.arrivalDist);
        // The walk of about 6.9 s, some 206 frames, raises forced reports only. The joystick walk
        // below is the opposite case, with no forced report until its stop.
        Assert.True(forcedReports == reports);
        Assert.True(reports > 30);

        var report = new MovePath();
        // Nothing changes between the two identical calls, so the second has nothing new to tell
        // and returns false. The other overload then still fills the report.
        Assert.True(mover.MakeMovePath(report, eMoveType.Move, mover.Position, mover.Forward, bNodeIndex: true));
        Assert.False(mover.MakeMovePath(report, eMoveType.Move, mover.Position, mover.Forward, bNodeIndex: true));
        Assert.True(mover.MakeMovePath(report, isJump: false, bNodeIndex: false));
        Assert.True(report.IsStop());
    }

    [Fact]
    public void A_destination_outside_of_the_navmesh_is_soon_reported_unreachable()
    {
        // The ground starts at x = 0, so the goal lies 3 m beyond its edge. The mover first walks
        // up to the height of the goal, z 25, and only there, within 4 s of further updates, is
        // the flag set. IsMoving stays true meanwhile, so IsStop alone would not tell a caller
        // that the walk is over.
        mover.Move(ePathfindMethod.PathFind, new(-3, 0, 25), Speed, nearLocomotions: null, calcForward: true);
        RunUntil(() => mover.Position.Z > 24.9f);
        Assert.False(mover.IsUnReachable);
        RunUntil(() => mover.IsUnReachable, 4);
        Assert.True(mover.IsMoving);
        // A frame of 0 seconds, as in a paused game, must not divide the remaining path of length 0 by 0.
        var stands = mover.Position;
        mover.Update(0, Speed, nearLocomotions: null);
        Assert.Equal(0, mover.Position.Distance2D(stands), 0.01f);
    }

    [Fact]
    public void A_character_walks_past_others_and_reports_an_occupied_destination()
    {
        // Stands exactly on the straight line from 5, 5 to 35, 5, so the mover has to leave the
        // line to get by. The closest distance is sampled in the condition, once per frame.
        AddOther(2, 20, 5);
        mover.Move(ePathfindMethod.PathFind, new(35, 0, 5), Speed, crowd, calcForward: true);
        var nearest = float.MaxValue;
        RunUntil(() =>
        {
            nearest = MathF.Min(nearest, mover.Position.Distance2D(new(20, 0, 5)));
            return mover.IsStop;
        });
        Assert.True(mover.Position.X > 34 && nearest > 0.4f, $"{mover.Position} {nearest}");

        // This one covers the destination itself with its size of 2, so the walk cannot end there
        // and must set IsDestOccupy.
        AddOther(3, 5, 25, 2);
        mover.Move(ePathfindMethod.PathFind, new(5, 0, 25), Speed, crowd, calcForward: true);
        RunUntil(() => mover.IsDestOccupy);
    }

    [Fact]
    public void A_character_that_touches_another_gets_past_in_every_direction()
    {
        var middle = AddOther(2, 20, 5, 0.4f).Position;
        for (float angle = 0; angle < MathF.Tau; angle += 0.1f)
        {
            // The walk starts 0.7 m from the middle, less than the sizes 0.5 and 0.4 together, and
            // has to end 4 m away on the opposite side. As the middle is at z = 5, goals stay
            // between z 1 and 9, clear of the outer edge and the hole.
            var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            WalkPast(middle - way * 0.7f, middle + way * 4);
        }
    }

    [Fact]
    public void A_walk_around_a_large_monster_does_not_turn_back()
    {
        const float size = 3.75f;
        // Takes the place of the constructor's plan for this zone: one open square of 60 m, so
        // that no wall influences the way around the monster.
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Zone, 60, "."));
        var middle = AddOther(2, 30, 30, size, 56).Position;
        // Distances run from 3.75 to about 5.25 m. The two sizes add up to 4.25 m, so the walks
        // begin on both sides of that limit. The goal is fixed, about 8.1 m from the middle, which
        // makes some walks lead away from the monster and others right around it.
        for (var distance = size; distance < size + 1.5f; distance += 0.1f)
        {
            for (float angle = 0; angle < MathF.Tau; angle += 0.05f)
                WalkPast(middle + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * distance, middle + new Vector3(1, 0, 8));
        }
    }

    [Theory]
    [InlineData(5, 15, 10.2f)]
    [InlineData(15, 5, 10.2f)]
    [InlineData(5, 15, 19.8f)]
    [InlineData(15, 5, 19.8f)]
    public void Characters_at_a_wall_or_a_river_bank_are_passed_on_the_open_side(float fromX, float toX, float z)
    {
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Zone, 10, "..", "~~"));
        // The walker keeps 0.2 m from the bank at z = 10 or the wall at z = 20, and the other
        // stands 0.2 m further in, at 10.4 or 19.6. The gap of 0.4 m between it and the edge is
        // too narrow, which leaves the open side.
        AddOther(2, 10, z + (z < 15 ? 0.2f : -0.2f));
        WalkPast(new(fromX, 0, z), new(toX, 0, z));
    }

    [Fact]
    public void A_walk_can_start_exactly_on_a_river_bank()
    {
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Zone, 10, "...", ".~.", "..."));
        // The river covers x and z from 10 to 20. The starts are its corners and points on its
        // edges; the last one is 1 mm inside the water, as rounding might place it.
        foreach (var (x, z) in new[] { (10, 10), (15, 10), (20, 10), (20, 15), (20, 20), (15, 20), (10, 20), (10.001f, 15) })
            WalkPast(new(x, 0, z), new(2, 0, 2));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Most_chases_through_a_crowd_reach_their_target(bool doesTargetPace)
    {
        const int walks = 600;
        const float reach = 1.5f, pace = 2;
        var arrived = 0;
        for (var i = 0; i < walks; i++)
        {
            // The seed is the number of the walk, so a failing walk can be repeated by itself. The
            // local functions below draw from the same generator, so a changed order of calls
            // changes the scene.
            var random = new Random(i);
            // Otherwise the three characters of each earlier walk would remain and fill up the
            // plan.
            crowd.Clear();
            var middle = GroundNear(new(40 * random.NextSingle(), 0, 30 * random.NextSingle()), 0);
            for (var id = 2; id < 5; id++)
                AddOther(id, middle.X + Aside(2), middle.Z + Aside(2), 0.4f + random.NextSingle());
            mover.Locate(GroundNear(middle, 3), Vector3.UnitZ, force: true);
            var to = GroundNear(middle, 8);
            var way = Vector3.Zero;
            mover.Move(ePathfindMethod.Chase, to, Speed, crowd, calcForward: true);
            RunUntil(() =>
            {
                if (doesTargetPace)
                {
                    // Happens on average every 60 frames, or 2 s. The target then takes a new
                    // velocity of up to 2 m/s along each axis, and may also come close to
                    // standing.
                    if (random.Next(60) == 0)
                        way = new Vector3(Aside(pace), 0, Aside(pace));
                    // The step is clamped to the ground, as the target could otherwise pace into
                    // the hole or off the plan.
                    to = GroundNear(to + way * Frame, 0);
                    mover.RefreshDest(to);
                }
                // Giving up ends the walk and only counts against the quota, while a walk that is
                // still undecided after 20 s fails the whole test in RunUntil.
                return mover.IsStop || mover.IsUnReachable || HasArrived();
            }, 20);
            arrived += HasArrived() ? 1 : 0;

            // Reads the captured target, so arrival is measured from where the target is now and
            // not from where the chase began.
            bool HasArrived() => mover.Position.Distance2D(to) <= reach;

            float Aside(float most) => (random.NextSingle() * 2 - 1) * most;

            Vector3 GroundNear(Vector3 place, float most)
            {
                Assert.True(mover.MakeNNInfo(out var ground, place + new Vector3(Aside(most), 0, Aside(most)), 20, isWalk: true));
                return ground.clampedPosition;
            }
        }
        // More than 480 of the 600 walks have to arrive. Single failures are accepted, because a
        // random crowd can enclose the start or the target.
        Assert.True(arrived > walks * 0.8f, $"{arrived} of {walks} arrive");
    }

    /// <summary>
    /// Walks among the current crowd and requires arrival. It also stops waiting at IsUnReachable,
    /// so a failure names both ends of the walk at once instead of running into the time limit.
    /// </summary>
    void WalkPast(Vector3 from, Vector3 to)
    {
        mover.Locate(from, Vector3.UnitZ, force: true);
        mover.Move(ePathfindMethod.PathFind, to, Speed, crowd, calcForward: true);
        RunUntil(() => mover.IsStop || mover.IsUnReachable);
        Assert.True(mover.Position.Distance2D(to) <= mover.arrivalDist, $"From {from} the way to {to} ends at {mover.Position}");
    }

    /// <summary>
    /// The path runs from 5, 5 to 10, 5. Both characters have size 0.5, so a centre 0.9 m beside
    /// the path blocks it and one 1.2 m beside it does not. At x = 30 the other stands 20 m beyond
    /// the end.
    /// </summary>
    [Theory]
    [InlineData(8, 5, 5, false)] // low actors are stepped over
    [InlineData(8, 5, 6, true)]
    [InlineData(2, 5, 10, false)] // a character behind the start of the path is not in the way
    [InlineData(5.2f, 5, 10, false)] // a character at the start of the path is not in the way
    [InlineData(8, 6.2f, 10, false)] // a character beside the path is not in the way
    [InlineData(8, 5.9f, 10, true)]
    [InlineData(30, 5, 10, false)]
    public void FindNearestCollision_returns_only_characters_in_the_way(float x, float z, int height, bool isBlocker)
    {
        var other = AddOther(2, x, z, 0.5f, height);
        Assert.Equal(isBlocker, mover.FindNearestCollision(out var found, new(5, 0, 5), new(10, 0, 5), crowd, checkStopOnly: false, 1));
        Assert.Same(isBlocker ? other : null, found);
    }

    [Fact]
    public void A_character_moved_by_joystick_slides_along_walls()
    {
        // Directional takes a direction, not a place: here diagonally towards the edge at z = 0.
        Assert.Equal(ePathfindResult.Success, mover.Move(ePathfindMethod.Directional, new(1, 0, -1), Speed, nearLocomotions: null, calcForward: true));
        for (var i = 0; i < 90; i++)
            mover.Update(Frame, Speed, nearLocomotions: null);
        // The edge is reached near x = 10 after about 1.2 s of the 3 s. Only a character that goes
        // on along the edge gets beyond x = 15.
        Assert.InRange(mover.Position.Z, 0, 0.5f);
        Assert.True(mover.Position.X > 15, mover.Position.ToString());
        Assert.Equal(0, forcedReports);
        mover.Stop(true);
        Assert.Equal(1, forcedReports);
    }

    [Fact]
    public void A_character_catches_up_with_its_reported_position()
    {
        // A position only 0.1 m away starts no movement, hence false, but the reported direction
        // of 180 degrees is still taken over.
        Assert.False(mover.MoveSimpleStraight(new VYRVector(new(5.1f, 0, 5), 180, 0), Speed, stop: true));
        Assert.True(mover.Forward.Equal(-Vector3.UnitZ, 1e-4f));
        Assert.True(mover.MoveSimpleStraight(new VYRVector(new(15, 0, 5), 0, 0), Speed, stop: false));
        // The 10 m take 0.4 s, whereas the given speed of 6 would need about 1.7 s. As the report
        // did not say stop, the mover only stops after another 0.4 s, and then faces 0 degrees,
        // which is +Z.
        Assert.Equal(0.4f, RunUntil(() => mover.Position.X > 14.99f), 0.05f);
        Assert.Equal(0.4f, RunUntil(() => mover.IsStop), 0.1f);
        Assert.True(mover.Forward.Equal(Vector3.UnitZ, 1e-4f));
    }

    [Fact]
    public void A_flight_follows_its_anchors_and_ends_on_the_ground()
    {
        AddRoute([0, 0, 2, 0, 0, 0.5f], new(4, 0, 5), new(5, 9, 5), new(10, 20, 5), new(30, 20, 25), new(35, 9, 25), new(36, 0, 25));
        Assert.Equal(ePathfindResult.Fail, mover.MoveFlight(Zone, Route + 1, default, 0, isCalcForward: true));
        // The times of the route add up to 2.5 s, so a flight entered at 2.5 has nothing left to
        // fly.
        Assert.Equal(ePathfindResult.Fail, mover.MoveFlight(Zone, Route, default, 2.5f, isCalcForward: true));
        Assert.Equal(ePathfindResult.Success, mover.MoveFlight(Zone, Route, new(1, 0, 1), 0, isCalcForward: true));
        Assert.Equal(new Vector3(5, 9, 5), mover.Position);
        // During a flight, path searches and unforced placements are turned down, and the Stop
        // below does not end it either: the updates after it carry the mover on.
        Assert.Equal(ePathfindResult.Duplicated, mover.MovePathfind(ePathfindMethod.PathFind, new(9, 0, 9), calcForward: true, 0));
        Assert.False(mover.Locate(new Vector3(9, 0, 9), Vector3.UnitZ, force: false));
        mover.Stop(true);
        mover.Update(0, 1, nearLocomotions: null);
        for (var i = 0; i < 30; i++)
            mover.Update(Frame, 1, nearLocomotions: null);
        Assert.InRange(mover.Position.Y, 15, 20);
        var report = new MovePath();
        Assert.True(mover.MakeMovePath(report, isJump: false, bNodeIndex: false));
        Assert.True(report.IsFlight());
        Assert.Equal(1, report.processingTime, 0.01f);
        // One second has passed, so 1.5 s of the 2.5 s remain. The frame of 0 seconds above added
        // nothing.
        Assert.Equal(1.5f, RunUntil(() => !mover.IsFlight), 0.1f);
        // The landing has the x and z of the route's point at 35, 25 plus the third argument of
        // MoveFlight: 36, 26 here and 535, 25 below.
        Assert.True(mover.Position.Equal(new(36, 0, 26), 0.01f), mover.Position.ToString());

        Assert.Equal(ePathfindResult.Success, mover.MoveFlight(Zone, Route, new(500, 0, 0), 0, isCalcForward: true));
        mover.SkipFlight();
        Assert.Equal((false, new Vector3(535, 0, 25)), (mover.IsFlight, mover.Position)); // the flight ends at the last point of its route, even outside the navmesh

        // Replaces the route under the same id by one of four points, which MoveFlight refuses.
        AddRoute([0, 1, 1, 1], new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(3, 0, 0));
        Assert.Equal(ePathfindResult.Fail, mover.MoveFlight(Zone, Route, default, 0, isCalcForward: true));
    }

    /// <summary>
    /// Installs loader data that holds just this one route of the zone, so a second call replaces
    /// the first. InitLoaderInstance has to follow AddLoader before the route can be found.
    /// </summary>
    static void AddRoute(List<float> times, params Vector3[] points)
    {
        var routes = new VYRFlightPathData { flightPaths = new() { [Route] = new FlightPath { id = Route, vectorPath = [.. points], timePath = times } } };
        DataManager.Instance.AddLoader(new LoaderFlightPath { zoneFlightPathData = new() { [Zone] = routes } }, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    [Fact]
    public void SetAuth_opens_and_closes_single_gates()
    {
        mover.SetAuth(40, false);
        mover.SetAuth(0, false);
        // Gates 0 and 64 must change nothing. C# takes the shift count of a ulong modulo 64, so an
        // unchecked 1ul << 64 would hit bit 0.
        mover.SetAuth(64, false);
        Assert.Equal(~(1ul << 40), mover.authBitBundle);
        mover.SetAuth(40, true);
        Assert.Equal(ulong.MaxValue, mover.authBitBundle);
    }

    /// <summary>Client and server each have their own navmesh and thread, and get positions only in the precision of messages.</summary>
    [Fact]
    public void Client_and_server_compute_the_same_positions()
    {
        const int clientZone = 11, serverZone = 12, frames = 10_000;
        string[] plan = ["....... ..", ". ... . ..", "..... ....", ".  .....  ", ".. ... ...", ".........."];
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(clientZone, 10, plan));
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(serverZone, 10, plan));
        AddRoute([0.1f, 0, 1.5f, 0, 0, 0.3f], new(4, 0, 5), new(5, 0, 5), new(10, 20, 5), new(30, 20, 45), new(35, 0, 45), new(36, 0, 45));
        var routes = DataManager.Instance.loaderFlightPath!.zoneFlightPathData;
        // Both zones share the same route object; only the navmeshes are separate.
        routes[clientZone] = routes[serverZone] = routes[Zone];

        var client = Play(clientZone);
        List<Vector3> server = [];
        var thread = new Thread(() => server = Play(serverZone));
        thread.Start();
        // Waits for the server run to finish before its list is read.
        thread.Join();
        Assert.Equal(frames, client.Count);
        Assert.Equal(client, server);
        // Two characters that never move would also give equal lists, so this demands real
        // movement.
        Assert.True(client.Distinct().Count() > frames / 3, $"{client.Distinct().Count()} places");

        static List<Vector3> Play(int zone)
        {
            // The same seed in both runs gives the same commands and frame times, which leaves the
            // zone and the thread as the only differences.
            var random = new Random(7);
            var one = new Locomotion();
            var two = new Locomotion();
            List<ICharacterAi> all = [new Other(one), new Other(two)];
            one.Init(zone, 1, bUser: true, 0.5f, 10, updatable: true);
            two.Init(zone, 2, bUser: false, 0.7f, 10, updatable: true);
            one.Locate(new Vector3(5, 0, 5), Vector3.UnitZ, force: false);
            two.Locate(new Vector3(55, 0, 5), Vector3.UnitZ, force: false);
            var places = new List<Vector3>();
            for (var i = 0; i < frames; i++)
            {
                // The detour through VYRVector reduces the place to the precision of messages.
                var place = (Vector3)new VYRVector(new(random.Next(100_000) / 1000f, 0, random.Next(60_000) / 1000f), 0, 0);
                float speed = 3 + random.Next(5);
                // Place, speed, command and frame time are drawn in each frame, used or not. Nine
                // of the 200 values give a command, so about 95 % of the frames only continue what
                // is under way.
                switch (random.Next(200))
                {
                    case 0 or 1:
                        one.Move(ePathfindMethod.PathFind, place, speed, all, calcForward: true);
                        break;
                    case 2:
                        one.Move(ePathfindMethod.Directional, (place - one.Position).Flat(), speed, all, calcForward: true);
                        break;
                    case 3:
                        one.MovePathfind(ePathfindMethod.Chase, two.Position, calcForward: true, 1);
                        break;
                    case 4:
                        one.Jump();
                        break;
                    case 5:
                        one.MoveFlight(zone, Route, new(1, 0, 1), 0, isCalcForward: true);
                        break;
                    case 6 or 7:
                        two.Move(ePathfindMethod.PathFindByLinePath, place, speed, all, calcForward: true);
                        break;
                    case 8:
                        one.MoveSimpleStraight(new VYRVector(one.Position + one.Forward, 30, 0), speed, stop: false);
                        break;
                }
                var frame = random.Next(1, 60) / 1000f;
                one.Update(frame, 6, all);
                two.Update(frame, 5, all);
                // Only the first character is recorded. The second has its effect through the
                // crowd and as the target of the chases.
                places.Add(one.Position);
            }
            return places;
        }
    }
}
