/*
 * Tests the ground that zone recipes grow into, mostly by walking on it with the game library's
 * own path finding. A zone comes from a recipe in the test through Grow, or from the shipped ones
 * through Find. Load reads its ground files into a navmesh and registers that with the shared
 * PathFindManager under a zone id; Walk and the direct queries then use this id, so Load has to
 * come first. Further tests cover refused recipes, leftover files, shadows and the list of sources
 * that trigger a rebuild. The models must have been built into artifacts/content/models
 * beforehand.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Text.RegularExpressions;
using Builder.Zones;
using VYRShareLib;

namespace Builder.Tests;

public sealed partial class ZoneTests
{
    static readonly string Root = Repository.FindRoot();

    /// <summary>The shipped zones by name, each generated once.</summary>
    static readonly ConcurrentDictionary<string, Lazy<Zone>> Grown = new();

    /// <summary>
    /// GetOrAdd may create several Lazy objects when threads meet, but it stores one, and just that
    /// one grows the zone. A failure is kept as well, so later calls for the name throw the same
    /// exception. Tests share the zone and must not change it.
    /// </summary>
    static Zone Find(string name) => Grown.GetOrAdd(name, _ => new(() => new ZoneStep(Root).Grow(name))).Value;

    /// <summary>
    /// Zone reads its recipe from a file, so the text takes a detour through a temporary one. The
    /// file is deleted as soon as the constructor returns or throws, so a finished Zone has to do
    /// without it.
    /// </summary>
    static Zone Grow(string recipe)
    {
        var file = Path.Combine(Path.GetTempPath(), $"zone{Guid.NewGuid():N}.xml");
        File.WriteAllText(file, recipe);
        try
        {
            return new Zone(file, new WalkObstacles(Path.Combine(Root, "artifacts/content/models")));
        }
        finally
        {
            File.Delete(file);
        }
    }

    /// <summary>
    /// Makes the zone known to PathFindManager under the given id, and returns the mesh for tests
    /// that query it directly. The files are read from memory, in the form in which the build would
    /// write them.
    /// </summary>
    static Quillmarks Load(int id, Zone zone)
    {
        var files = zone.GroundFiles().ToDictionary(file => file.Ending, file => file.Bytes);
        var mesh = new Quillmarks { zoneId = id, name = zone.Name };
        // The file with the empty ending is the navmesh itself. The one with the roads is
        // optional, hence the TryGetValue below.
        mesh.LoadFileNavMeshWithTrigger(new MemoryStream(files[""]));
        if (files.TryGetValue("_pathLine", out var roads))
            mesh.LoadFileLinePathData(new MemoryStream(roads));
        PathFindManager.Instance.AddNavMesh(mesh);
        return mesh;
    }

    /// <summary>
    /// Returns the length of the path between two places on the ground, or -1 if none leads there.
    /// Bit n of gates says whether gate n is open, so the default opens them and 0 closes them.
    /// Both ends snap to ground within a distance of 1; if there is none, the test fails here, so a
    /// wrong coordinate is not mistaken for a missing path.
    /// </summary>
    static float Walk(int zone, Vector2 from, Vector2 to, ulong gates = ulong.MaxValue)
    {
        Assert.True(PathFindManager.Instance.GetNearest(zone, new(from.X, 0, from.Y), out var start, gates, walk: true, 1), $"no ground at {from}");
        // The goal is looked up with open gates even if the walk has closed ones. A goal behind a
        // closed gate is then still ground, and the path decides whether it can be reached.
        Assert.True(PathFindManager.Instance.GetNearest(zone, new(to.X, 0, to.Y), out var end, ulong.MaxValue, walk: true, 1), $"no ground at {to}");
        return PathFindManager.Instance.CalculatePathLength(zone, start, end, gates);
    }

    [Fact]
    public void Paths_avoid_cliffs_deep_water_and_walls()
    {
        // The parts stand side by side along x: the ridge at 20, the river at 50 with its bridge
        // at z 10, the gate from 62 to 66 and the house at 72. Each walk below crosses one of
        // them, and without rolling hills the lengths can be predicted.
        var zone = Grow("""
            <zone width="80" depth="60" rolling="0">
              <ridge way="20 -20, 20 44" width="12" height="16"/>
              <river way="50 0, 50 60" width="5" depth="1.5"/>
              <bridge at="50 10" turn="90" size="2.2"/>
              <gate id="7" from="62 -1" to="66 61"/>
              <place model="house" at="72 30"/>
              <flight id="3" name="Over the hill" way="5 9 5 0, 20 30 5 4, 40 9 5 2" effects="2 2032"/>
            </zone>
            """);
        var mesh = Load(901, zone);
        // In a straight line it would be 24.
        Assert.InRange(Walk(901, new(8, 10), new(32, 10)), 70, 110); // the path leads around the ridge
        // In a straight line it would be 18, but the bridge is 40 further down the river, so the
        // way there and back makes up most of the length.
        Assert.InRange(Walk(901, new(40, 50), new(58, 50)), 75, 110); // the path leads over the bridge
        // With the mask 0, gate 7 is closed and there is no path. The next line opens it and
        // expects the straight 20, so the gate has to cost no detour.
        Assert.Equal(-1, Walk(901, new(56, 50), new(76, 50), 0));
        Assert.InRange(Walk(901, new(56, 50), new(76, 50)), 19, 21);
        // The straight line through the house is 16 long, so anything above 17 shows that the path
        // goes around.
        Assert.True(Walk(901, new(72, 22), new(72, 38)) > 17);
        Assert.False(mesh.GetNearest(new(72, 0, 30), out _, ulong.MaxValue, walk: true, 0.5f)); // inside the house

        // The bank beside the bridge is walkable. Its steep part and the river are not, but shots cross them.
        Assert.True(mesh.GetNearest(new(43.5f, 0, 14), out _, 0, walk: true, 0.1f));
        // Node positions are in thousandths, so 50_000 is x 50, the middle of the river. Within 2
        // of it, and more than 3 away from the bridge at z 10, no node may have the Topography 0
        // of dry ground.
        Assert.DoesNotContain(mesh.nodes, node => node.Topography == 0 && Math.Abs(node.position.x - 50_000) < 2_000 && Math.Abs(node.position.z - 10_000) > 3_000);
        mesh.GetNearest(new(44, 0, 40), out var archer, ulong.MaxValue, walk: true, 1);
        Assert.True(PathFindManager.Instance.CanShot(901, archer, new(57, 0, 40), ulong.MaxValue, 0, out _));

        var flights = new VYRFlightPathData();
        Assert.True(flights.Deserialize(new MemoryStream(zone.GroundFiles().Single(file => file.Ending == "_flightPath").Bytes)));
        var flight = flights.flightPaths![3];
        // The two legs between the three corners are split into four pieces each, which makes 2 *
        // 4 + 1 = 9 points and puts the second corner at index 4. The total time is the sum of the
        // last numbers of the corners, 0 + 4 + 2 = 6.
        Assert.Equal(9, flight.vectorPath.Count);
        Assert.Equal(6f, flight.totalTime);
        Assert.Equal(new Vector3(20, 30, 5), flight.vectorPath[4]);
        Assert.Equal(4f, flight.timePath[2]);
        // Mesh and flights come from two separate calls of GroundFiles, and both have to carry the
        // same time stamp.
        Assert.Equal(mesh.createdTime, flights.navMeshCreateTime);
        Assert.Equal((2f, 2032, true), flight.effectTimes.Select(effect => (effect.Key, effect.Value.id, effect.Value.attachModel)).Single());
    }

    /// <summary>
    /// The number in brackets is the line of the recipe, which is why some recipes contain a line
    /// break. Misspelled elements and attributes are refused rather than ignored, since a typo
    /// would otherwise quietly change the land. Broken XML has to end in the same exception type as
    /// the other mistakes.
    /// </summary>
    [Theory]
    [InlineData("<zone width='50' depth='50'><hil at='1 1'/></zone>", "(1): hil: zones have")]
    [InlineData("<zone width='50' depth='50'>\n<hill at='1 x' radius='3' height='1'/></zone>", "(2): hill: at has \"x\"")]
    [InlineData("<zone width='50' depth='50'><place model='castle' at='3 3'/></zone>", "(1): place: there is no model castle")]
    [InlineData("<zone width='50' depth='50'><place model='house' at='20 20' sise='1.15'/></zone>", "(1): place: sise means nothing here")]
    [InlineData("<zone width='50' depth='50'>\n<air FogDensty='1'/></zone>", "(2): air: FogDensty means nothing here")]
    [InlineData("<zone width='50' depth='50'><road way='1 1, 9 9' paved='gold'/></zone>", "road: paved is earth")]
    [InlineData("<zone width='9' depth='50'/>", "between 20 and 2000")]
    [InlineData("<zone width='50' depth='50'><place model='fountain' at='20 20'/><place model='lantern' at='20 21.5'/></zone>", "the lantern at 20 21.5 stands in the fountain at 20 20")]
    [InlineData("<zone width='50' depth='50'><row model='fence' way='10 20, 30 20' length='2.35'/><place model='cottage' at='20 20'/></zone>", "the cottage at 20 20 stands in the fence")]
    [InlineData("<zone width='50' depth='50'><river way='0 20, 50 20' width='6' depth='1'/><place model='tent' at='20 20'/></zone>", "the tent at 20 20 stands in the water")]
    [InlineData("<zone width='50' depth='50'><ridge way='0 30, 50 30' width='24' height='9'/><place model='tower' at='20 22'/></zone>", "the tower at 20 22 has a foot")]
    [InlineData("<zone width='50' depth='50'><ridge way='0 30, 50 30' width='24' height='9'/><place model='bones_limbs' at='20 23' size='3' soft='1'/></zone>", "the bones_limbs at 20 23 has a foot")]
    [InlineData("<zone", "zone")]
    public void Invalid_zone_recipes_are_refused_with_a_reason(string recipe, string told) =>
        Assert.Contains(told, Assert.Throws<ZoneSourceException>(() => Grow(recipe)).Message);

    [Fact]
    public void A_spawner_outside_of_its_zone_is_refused()
    {
        var folder = Directory.CreateTempSubdirectory("land").FullName;
        // Zone finds the spawners by the recipe's name in the tables folder beside the folder of
        // the recipe. Grow can't provide that layout, so this test builds its own.
        string recipe = Path.Combine(folder, "zones", "Islet.xml"), spawners = Path.Combine(folder, "tables", "ZoneSpawnData", "Islet_spawn.csv");
        Array.ForEach([recipe, spawners], file => Directory.CreateDirectory(Path.GetDirectoryName(file)!));
        File.WriteAllText(recipe, "<zone width='50' depth='40'/>");
        // The first spawner stands exactly on the far corner of the land, 50 by 40, and is
        // allowed. The second is 1 beyond the depth of 40, and the message has to name that one.
        File.WriteAllText(spawners, "spawnerId,\"pos(x,y,z)\"\n1,\"(50.0,0.0,40.0)\"\n2,\"(20.5,0.0,41.0)\"\n");
        try
        {
            Assert.Equal("Islet_spawn.csv: a spawner stands at 20.5 41, outside of the land of 50 by 40",
                Assert.Throws<ZoneSourceException>(() => new Zone(recipe, new WalkObstacles(Path.Combine(Root, "artifacts/content/models")))).Message);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void Files_of_a_deleted_zone_are_deleted()
    {
        var root = Directory.CreateTempSubdirectory("lands").FullName;
        // These are outputs of a zone "Gone" that has no recipe. They cover the lower case of the
        // map folders, the original case of the pictures, and names with something added, such as
        // gone_cells and Gone_Camp.
        string[] left = ["map/gone/gone.xml", "map/gone_cells/gone_1.xml", "ui/map/Gone.png", "ui/map/Gone_Camp.png", "data/table/pathnodedata/Gone.bytes"];
        try
        {
            // The files added here are sources and no leftovers. They give the step a root with
            // the content folders in place, but without a single recipe.
            foreach (var file in left.Select(file => "artifacts/content/" + file).Concat(["content/zones/README.md", "content/Builder/Zones/GroundGrain.cs", "content/Builder/Art/Scenery/Noise.cs", "content/Builder/Art/PictureFiles.cs"]))
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, file))!);
                File.WriteAllText(Path.Combine(root, file), "");
            }
            new ZoneStep(root).Run();
            Assert.DoesNotContain(left, file => File.Exists(Path.Combine(root, "artifacts/content", file)));
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }
    }

    [Fact]
    public void Models_scattered_on_a_shore_stay_out_of_the_water()
    {
        // The scatter area covers the river too, so the recipe itself puts no limit on where rocks
        // may go; shore="1" has to keep them away from the water.
        var zone = Grow("<zone width='50' depth='50'><river way='0 25, 50 25' width='14' depth='1'/><scatter model='rock_large' from='2 2' to='48 48' count='60' shore='1' apart='1' clear='0'/></zone>");
        // Assert.All passes on an empty list, so this line makes sure that there are rocks to
        // check.
        Assert.NotEmpty(zone.Placements);
        // Water stands at height 0, so ground at or above it is dry.
        Assert.All(zone.Placements, rock => Assert.True(zone.Terrain.Height(new(rock.Place.X, rock.Place.Z)) >= 0));
    }

    /// <summary>Flyers and projectiles cross water, but not rocks.</summary>
    [Fact]
    public void The_navmesh_leaves_out_rocks_in_a_deep_river()
    {
        var zone = Grow("""
            <zone width="50" depth="50" rolling="0">
              <river way="0 25, 50 25" width="5" depth="1.5"/>
              <scatter model="rock_large" from="2 12" to="48 38" count="30" shore="1" apart="1" clear="0" size="4 4.1"/>
            </zone>
            """);
        var mesh = Load(921, zone);
        var models = new WalkObstacles(Path.Combine(Root, "artifacts/content/models"));
        // Takes the corners of the rocks at which the river bed lies more than 1 below the
        // surface, out of a depth of 1.5. Those are the places where walkers can't be anyway and
        // where a missing hole in the mesh would show for flyers alone.
        var deepVertices = zone.Placements.SelectMany(models.Within).Where(vertex => zone.Terrain.Height(vertex.X, vertex.Z) < -1).ToList();
        Assert.NotEmpty(deepVertices);
        // With walk set to false the query also accepts water, so finding nothing within 0.05
        // means a real hole in the mesh.
        Assert.All(deepVertices, vertex => Assert.False(mesh.GetNearest(new(vertex.X, 0, vertex.Z), out _, ulong.MaxValue, walk: false, 0.05f)));
    }

    /// <summary>
    /// The names after the id are spawner files of other zones that use the same ground, so their
    /// positions are tested on the mesh of the first name.
    /// </summary>
    [Theory]
    [InlineData("Village_Starhollow", 902)]
    [InlineData("Field_Meadow", 903)]
    [InlineData("Tutorial_Hill", 904)]
    [InlineData("Arena_Stars", 914, "Arena_Trial")]
    [InlineData("Castle_Pass", 915)]
    [InlineData("Field_Forest", 906, "Forest_Plunder")]
    [InlineData("Dungeon_Tombs", 907, "Dungeon_Crypt", "Dungeon_Tower", "Dungeon_Halls")]
    [InlineData("Raid_Lair", 908, "Raid_Throne", "GuildRaid_1", "GuildRaid_2", "GuildRaid_3", "Portal_Rift", "Dungeon_Mines")]
    public void Players_can_reach_every_spawner_of_a_zone(string name, int id, params string[] others)
    {
        var zone = Find(name);
        Load(id, zone);
        foreach (var spawners in others.Prepend(name))
        {
            // The first line of the file holds the column names and is left out.
            var places = File.ReadAllLines(Path.Combine(Root, $"content/tables/ZoneSpawnData/{spawners}_spawn.csv"))[1..].Select(spawner =>
            {
                var place = Position().Match(spawner);
                var at = new Vector3(float.Parse(place.Groups[1].Value), 0, float.Parse(place.Groups[2].Value));
                // Spawners and unseen placements are matched by their exact x and z. The height is
                // set to 0 on both sides, because the spawner's own height is dropped when it is
                // read.
                if (!zone.Placements.Exists(placement => placement.IsUnseen && placement.Place with { Y = 0 } == at))
                    return new Vector2(at.X, at.Z);
                // Players use a fountain from its rim, and its basin is not walkable.
                Assert.False(PathFindManager.Instance.GetNearest(id, at, out _, ulong.MaxValue, walk: true, 2));
                return new Vector2(at.X, at.Z - 2.5f);
            }).ToArray();
            Assert.NotEmpty(places);
            // Players spawn at the first position.
            Assert.All(places, place => Assert.True(Walk(id, places[0], place) >= 0, $"{spawners}: no way to {place}"));
        }
    }

    /// <summary>A landmark is no obstacle in the navmesh, so it must stand where players cannot walk.</summary>
    [Theory]
    [InlineData("Village_Starhollow", 916)]
    [InlineData("Field_Meadow", 917)]
    [InlineData("Field_Forest", 918)]
    [InlineData("Tutorial_Hill", 919)]
    public void Landmarks_stand_where_players_cannot_walk(string name, int id)
    {
        var zone = Find(name);
        var mesh = Load(id, zone);
        var models = new WalkObstacles(Path.Combine(Root, "artifacts/content/models"));
        var corners = zone.Landmarks.SelectMany(models.Of).SelectMany(outline => outline).ToArray();
        Assert.NotEmpty(corners);
        // The nearest ground may exist if it is water, which has a Topography other than 0. The
        // assertion fails just for dry, walkable ground within 0.1 of a corner.
        Assert.All(corners, at => Assert.False(mesh.GetNearest(new(at.X, 0, at.Y), out var ground, ulong.MaxValue, walk: true, 0.1f) && ground.node!.Topography == 0, $"one walks through it at {at}"));
    }

    [Fact]
    public void Baked_shadows_fall_away_from_the_sun_and_landmarks_stand_on_slopes()
    {
        var zone = Grow("""
            <zone width="80" depth="60" rolling="0">
              <air SunDirection="1 -1 0"/>
              <ridge way="60 0, 60 60" width="30" height="12"/>
              <place model="house" at="20 30"/>
              <landmark model="statue" at="54 30" size="4"/>
            </zone>
            """);
        var models = new WalkObstacles(Path.Combine(Root, "artifacts/content/models"));
        var shade = new BakedShadows(zone, models);
        // The sun shines towards +x, so the side of the house at x 12 is lit, x 25 lies in its
        // shadow, and x 38 is beyond the end of the shadow. Here 1 is full light and 0 is full
        // shade.
        Assert.Equal((1, 0, 1), (shade.At(12, 30), shade.At(25, 30), shade.At(38, 30)));
        var landmark = zone.Landmarks.Single();
        // The statue stands on the slope of the ridge, so it has to be sunk until no edge hangs in
        // the air.
        Assert.Equal(0, new Prop(landmark, models.Load(landmark.Model)).GapBelowEdges(zone.Terrain), 3);
        // A direction without a downward part would throw shadows without end, so it has to be
        // refused.
        Assert.Throws<ZoneSourceException>(() => new BakedShadows(Grow("<zone width='50' depth='50'><air SunDirection='1 0 0'/></zone>"), models));
    }

    /// <summary>Floors and heaps have no faces below, where nobody sees them.</summary>
    [Fact]
    public void A_model_without_bottom_faces_does_not_block_the_air_above_it()
    {
        var models = new WalkObstacles(Path.Combine(Root, "artifacts/content/models"));
        // A model that covers no space from the ground up has no points within it, so the navmesh
        // gets no hole for the floor.
        Assert.Empty(models.Within(new("star_floor", Vector3.Zero, Turn: 0, Size: 1)));
        // The crate is above the low rim of the heap, but lower than its top.
        var heap = new Prop(new("hoard", Vector3.Zero, Turn: 0, Size: 3), models.Load("hoard"));
        var crate = new Prop(new("crate", new(5.5f, 0.8f, 0), Turn: 0, Size: 1), models.Load("crate"));
        Assert.Equal(0, crate.OverlapWith(heap));
    }

    /// <summary>A hero who runs in random directions by a river can always go on, and never gets across.</summary>
    [Theory]
    [InlineData("Village_Starhollow", 909, 158, 130)]
    [InlineData("Field_Meadow", 910, 60, 150)]
    [InlineData("Field_Forest", 911, 126, 54)]
    [InlineData("Raid_Lair", 912, 80, 108)]
    public void Characters_do_not_get_stuck_on_a_river_bank(string name, int id, float x, float z)
    {
        var mesh = Load(id, Find(name));
        var start = new Vector3(x, 0, z);
        var runner = new Locomotion();
        runner.Init(id, 1, bUser: true, 0.5f, 10, updatable: true);
        Assert.True(runner.Locate(start, Vector3.UnitZ, force: false));
        // The fixed seed repeats the same run each time, so a failure can be reproduced.
        var random = new Random(4);
        // This is 400 seconds of running at 30 frames a second, in 12 stretches from the same
        // start. A new direction every 40 frames at a speed of 6 gives runs of 8 units, unless the
        // bank stops them.
        for (var frame = 0; frame < 12_000; frame++)
        {
            if (frame % 40 == 0)
            {
                var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
                runner.Move(ePathfindMethod.Directional, new Vector3(sin, 0, cos), 6, nearLocomotions: null, calcForward: true);
            }
            if (frame % 1_000 == 0)
            {
                // A path back to the start shows that the hero is neither stuck nor on the other
                // side. It has to be checked before Locate moves him back.
                Assert.True(Walk(id, new(runner.Position.X, runner.Position.Z), new(x, z)) >= 0, $"stuck at {runner.Position}");
                runner.Locate(start, Vector3.UnitZ, force: false);
            }
            runner.Update(1 / 30f, 6, nearLocomotions: null);
            // Checked after each single step, since a brief slip into the water would be missed by
            // the check every 1,000 frames.
            Assert.True(mesh.GetNearest(runner.Position, out var ground, ulong.MaxValue, walk: true, 0.01f) && ground.node!.Topography == 0, $"in the water at {runner.Position}");
        }
    }

    [Fact]
    public void Long_paths_follow_the_road()
    {
        var zone = Find("Village_Starhollow");
        var mesh = Load(905, zone);
        mesh.GetNearest(new(24, 0, 99), out var west, ulong.MaxValue, walk: true, 1);
        mesh.GetNearest(new(178, 0, 100), out var east, ulong.MaxValue, walk: true, 1);
        var way = new List<NNInfo>();
        Assert.Equal(ePathfindResult.Success, PathFindManager.Instance.CalculatePathByLinePath(905, west, east, ulong.MaxValue, way, 0, 0));
        // Points of the path may be up to 6 away from the nearest road point, since road points
        // have gaps between them and the path need not pass through them.
        Assert.All(way, info => Assert.Contains(zone.Roads.Points, point => Vector2.Distance(point, new(info.clampedPosition.X, info.clampedPosition.Z)) < 6));
    }

    /// <summary>The other character stands beside a corner of the road, and blocks it.</summary>
    [Theory]
    [InlineData(107.5f, 103.5f)]
    [InlineData(108, 101)]
    [InlineData(109.5f, 100)]
    public void A_walk_along_the_road_gets_past_a_character_who_stands_in_the_way(float x, float z)
    {
        const int id = 921;
        const float frame = 1 / 30f, speed = 6, longestDelay = 6;
        Load(id, Find("Village_Starhollow"));
        var other = new Locomotion();
        other.Init(id, 2, bUser: false, 0.5f, 10, updatable: true);
        other.Locate(new Vector3(x, 0, z), Vector3.UnitZ, force: true);
        // The same walk without the other character is the measure, so the test allows 6 seconds
        // of delay and does not depend on the length of the road.
        Assert.InRange(Seconds([new Bystander(other)]), 0, Seconds([]) + longestDelay);

        // Walks the hero to the goal in steps of a thirtieth of a second and returns the simulated
        // time, not the time the test takes.
        float Seconds(List<ICharacterAi> crowd)
        {
            var hero = new Locomotion();
            hero.Init(id, 1, bUser: true, 0.5f, 10, updatable: true);
            hero.Locate(new Vector3(98.5f, 0, 89.5f), Vector3.UnitZ, force: false);
            var goal = new Vector3(100, 0, 126.5f);
            hero.Move(ePathfindMethod.PathFindByLinePath, goal, speed, crowd, calcForward: true);
            float time = 0;
            for (; hero.IsMoving && !hero.IsUnReachable; time += frame)
                hero.Update(frame, speed, crowd);
            // The loop also ends when the hero gives up, and that must not count as a fast walk.
            Assert.True(hero.Position.Distance2D(goal) <= hero.arrivalDist, $"gives up at {hero.Position}");
            return time;
        }
    }

    /// <summary>
    /// The movement code takes other characters as ICharacterAi, so this wraps a Locomotion that
    /// nobody updates, which keeps it in its place.
    /// </summary>
    sealed class Bystander(Locomotion locomotion) : ICharacterAi
    {
        public Locomotion GetLocomotion() => locomotion;
    }

    /// <summary>Paths leave the road where two roads cross without a common point in the <see cref="RoadNet"/>.</summary>
    [Fact]
    public void All_roads_of_a_zone_are_connected()
    {
        Assert.All(Directory.GetFiles(Path.Combine(Root, "content/zones"), "*.xml"), file =>
        {
            var roads = new RoadNet(ZoneElement.Read(file));
            var reached = new HashSet<int> { 0 };
            // Spreads from road point 0 along the lines that have one reached end, until no such
            // line is left. ToArray is needed because LeadsOn reads the set that UnionWith
            // changes; without it the query would run while the set grows.
            while (roads.Lines.Any(LeadsOn))
                reached.UnionWith(roads.Lines.Where(LeadsOn).SelectMany(static line => new[] { line.Item1, line.Item2 }).ToArray());
            Assert.True(reached.Count == roads.Points.Count, $"{Path.GetFileName(file)}: {reached.Count} of {roads.Points.Count} road points are connected");

            // True if exactly one end has been reached. Lines with both ends reached add nothing,
            // and counting them would keep the loop from ending.
            bool LeadsOn((int, int) line) => reached.Contains(line.Item1) != reached.Contains(line.Item2);
        });
    }

    /// <summary>Paths along a road leave it where its middle is blocked.</summary>
    [Fact]
    public void No_object_blocks_the_middle_of_the_village_roads()
    {
        var zone = Find("Village_Starhollow");
        var mesh = Load(906, zone);
        Assert.All(zone.Roads.Lines, line =>
        {
            Vector2 from = zone.Roads.Points[line.Item1], to = zone.Roads.Points[line.Item2];
            Assert.True(mesh.GetNearest(new(from.X, 0, from.Y), out var start, ulong.MaxValue, walk: true, 1), $"no ground at {from}");
            // Follows the straight line from point to point without going around anything, so even
            // a small obstacle on it gives another result than Success.
            var walked = PathFindManager.Instance.GetStraightEndPosition(906, start, new(to.X, 0, to.Y), ulong.MaxValue, VYRShareLib.Pathfinding.Path.eMoveType.walk, out _);
            Assert.True(walked == ePathfindResult.Success, $"blocked from {from} to {to}");
        });
    }

    [Fact]
    public void A_zone_is_rebuilt_only_for_changes_to_its_recipe_models_or_file_format()
    {
        var sources = new ZoneStep(Root).SourcesOf("Dungeon_Tombs").Select(Path.GetFileName).ToHashSet();
        // A model that is used but not listed would change without a rebuild of the zone, so the
        // placements themselves are the measure here.
        Assert.All(Find("Dungeon_Tombs").Placements, placement => Assert.Contains(placement.Model + ".glb", sources));
        Assert.Superset(new HashSet<string?> { "Dungeon_Tombs.xml", "GroundFile.cs", "Quillmarks.cs" }, sources);
        // Another zone's recipe and models that this zone does not use must stay out, or a change
        // to them would rebuild it for nothing.
        Assert.Empty(sources.Intersect(["Field_Meadow.xml", "inn.glb", "pc_sword.glb", "ZoneSheet.cs"]));
    }

    [Fact]
    public void Walls_line_a_hall_and_leave_its_passage_open()
    {
        // The passage overlaps each of the two halls by 2. The walls have to leave a gap at these
        // overlaps, since all three halls ask for walls on their own.
        var zone = Grow("""
            <zone width="80" depth="50" height="9" rolling="0" top="6">
              <hall from="5 5" to="30 45" walled="1"/>
              <hall from="28 21" to="52 29" walled="1"/>
              <hall from="50 5" to="75 45" walled="1"/>
            </zone>
            """);
        var mesh = Load(913, zone);
        // The straight line through the passage is 60 long, so the range leaves no room for a
        // detour.
        Assert.InRange(Walk(913, new(10, 25), new(70, 25)), 59, 61);
        // The hall begins at x 5, so 5.6 lies within the wall along its edge.
        Assert.False(mesh.GetNearest(new(5.6f, 0, 25), out _, ulong.MaxValue, walk: true, 0.05f));
        // The recipe names no lamp, so these come with the walled halls.
        Assert.NotEmpty(zone.Lamps);
    }

    [Fact]
    public void Default_lamps_are_added_only_to_models_without_a_light()
    {
        // Only the first lantern gets an automatic lamp: the other two models already have a light.
        var lamps = Grow("<zone width='50' depth='50'><place model='lantern' at='10 10, 30 30'/><lamp at='30 30' reach='9'/><place model='brazier_cold' at='10 30'/></zone>").Lamps;
        // The 9 is the reach given in the recipe, and the 11 is that of the automatic lamp. A
        // third number would mean that a model with a light got a second one.
        Assert.Equal([9, 11], lamps.Select(lamp => lamp.Reach));
    }

    /// <summary>The fence blocks the navmesh at any angle to its grid.</summary>
    [Theory]
    [InlineData(24, 24)]
    [InlineData(24, 25)]
    [InlineData(9, 42)]
    [InlineData(4, 46)]
    public void Fences_block_the_navmesh(float fromZ, float toZ)
    {
        Load(920, Grow($"<zone width='60' depth='50' rolling='0'><row model='fence' way='8 {fromZ}, 50 {toZ}' length='2.35'/></zone>"));
        // Tries a crossing every half percent of the fence, about 0.2 units apart, so that a small
        // gap between two pieces is found. The outer 5 percent are left out, because there the way
        // around an end is close.
        for (var along = 0.05f; along < 0.95f; along += 0.005f)
        {
            var at = new Vector3(float.Lerp(8, 50, along), 0, float.Lerp(fromZ, toZ, along));
            // Starts 2 in front of the fence and aims 2 behind it; a Success would mean that the
            // line went through.
            Assert.True(PathFindManager.Instance.GetNearest(920, at - Vector3.UnitZ * 2, out var start, ulong.MaxValue, walk: true, 0.1f));
            Assert.NotEqual(ePathfindResult.Success,
                PathFindManager.Instance.GetStraightEndPosition(920, start, at + Vector3.UnitZ * 2, ulong.MaxValue, VYRShareLib.Pathfinding.Path.eMoveType.walk, out _));
        }
    }

    /// <summary>
    /// Castle_Pass has two gates one behind the other, and each is tested between places right
    /// before and behind it.
    /// </summary>
    [Theory]
    [InlineData("Arena_Stars", 916, 1, 60, 20, 60, 70)]
    [InlineData("Castle_Pass", 917, 2, 80, 22, 80, 94)]
    [InlineData("Castle_Pass", 918, 1, 80, 94, 80, 122)]
    public void No_path_leads_around_a_closed_gate(string name, int id, int gate, float x, float z, float toX, float toZ)
    {
        Load(id, Find(name));
        Assert.True(Walk(id, new(x, z), new(toX, toZ)) > 0);
        // The mask opens the other gates and closes just this one, so the missing path is due to
        // it. The line before has shown that the path exists while it is open.
        Assert.Equal(-1, Walk(id, new(x, z), new(toX, toZ), ~(1UL << gate)));
    }

    /// <summary>
    /// Takes x and z from a quoted position and skips the height between them: "(50.0,0.0,40.0)"
    /// gives 50.0 and 40.0. A negative number does not match; the groups are then empty, and
    /// float.Parse throws.
    /// </summary>
    [GeneratedRegex(@"""\(([\d.]+),[\d.]+,([\d.]+)\)""")]
    private static partial Regex Position();
}
