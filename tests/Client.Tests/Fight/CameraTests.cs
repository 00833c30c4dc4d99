using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class CameraTests : HeroTest
{
    const int SecondFinger = 2, Innkeeper = 2005, Dragon = 1045;
    const int Crypt = 6, Arena = 8, Hill = 9, Tower = 10, Halls = 19;
    static readonly Vector2 Middle = new(960, 700);

    static float Distance => View.GetComponent<CameraControllerFollowTarget>()!.distance;
    static Vector3 Turn => View.Transform.EulerAngles;

    void Drag(Vector2 way, int frames, params int[] fingers)
    {
        for (var frame = 0; frame <= frames + 1; frame++)
        {
            var moved = way * Math.Min(frame, frames) / frames;
            foreach (var finger in fingers)
            {
                var place = finger == SecondFinger ? Middle - new Vector2(200, 0) - moved : Middle + moved;
                Input.FeedTouch(finger, place, down: frame <= frames);
            }
            Frames(1);
        }
    }

    /// <summary>Places a tall object halfway between the camera and a character. It fades if <paramref name="givesWay"/>.</summary>
    static MeshRenderer TallBefore(ZoneCharacterControl character, bool givesWay)
    {
        var part = new SceneObject("tall") { Layer = Layers.Cull3 }.AddComponent<MeshRenderer>();
        part.Mesh = new Mesh { Vertices = [new(-1, -3, 0), new(0, 6, 0), new(1, -3, 0)], Triangles = [0, 1, 2], Bounds = new Bounds(new Vector3(0, 1.5f, 0), new Vector3(1, 4.5f, 0)) };
        part.Material = new Engine.Material("Tall", Shading.Lit);
        part.HidesNearCamera = givesWay;
        part.Transform.Position = Vector3.Lerp(View.mainCam!.Transform.Position, character.Transform.Position, 0.5f);
        return part;
    }

    static float OpacityOf(ZoneCharacterControl character) =>
        character.Object.AllInChildren<SkinnedRenderer>().Select(static part => part.Opacity).Distinct().Single();

    [Fact]
    public void Drag_wheel_and_pinch_move_the_camera_within_its_limits()
    {
        EnterField();
        Assert.Equal((15, 0, 12), (MathF.Round(Turn.X), MathF.Round(Turn.Y) % 360, MathF.Round(Distance)));
        Drag(new Vector2(200, -400), 20, Touch.LeftButton, Touch.RightButton);
        Assert.Equal((40, 40, 12), (MathF.Round(Turn.X), MathF.Round(Turn.Y), MathF.Round(Distance)));

        Input.FeedWheel(1);
        Frames(1);
        Assert.InRange(Distance, 11.5f, 11.9f);
        Seconds(0.5f);
        Assert.Equal(11.25f, Distance, 0.01f);
        Drag(new Vector2(100, 0), 10, 1, SecondFinger);
        Assert.InRange(Distance, 7, 8.25f);
        Input.FeedWheel(100);
        Seconds(1);
        Assert.Equal((1.8f, 1.8f), (Distance, GameConfig.Account!.clientSave.cameraDistance));

        Hand.SetPlayerControl(false);
        Input.FeedWheel(-4);
        Seconds(0.5f);
        Assert.Equal(1.8f, Distance);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    [InlineData(5)]
    public void A_drag_turns_the_camera_as_far_at_any_frame_rate(int frameRate)
    {
        EnterField();
        for (var frame = 0; frame <= frameRate * 2 / 5; frame++)
        {
            Input.FeedTouch(Touch.LeftButton, Middle + new Vector2(1000f / frameRate * frame, 0), down: true);
            Frames(1, 1f / frameRate);
        }
        Assert.Equal(80, Turn.Y, 1f);
    }

    [Fact]
    public void The_camera_stays_above_the_ground_when_it_looks_up()
    {
        EnterField();
        for (var step = 0; step < 8; step++)
        {
            Drag(new Vector2(0, 60), 5, Touch.LeftButton);
            Assert.InRange(View.Transform.Position.Y - Me.Transform.Position.Y, 0.2f, 6);
        }
        Assert.Equal(-30, Turn.X > 180 ? Turn.X - 360 : Turn.X, 1f);
    }

    [Fact]
    public void The_wide_camera_keeps_the_distance_that_the_player_has_set()
    {
        EnterField();
        Input.FeedWheel(4);
        Seconds(1);
        var own = Distance;
        View.SetWideCamera(true);
        Assert.Equal((30, own), (Distance, GameConfig.Account!.clientSave.cameraDistance));
        View.SetWideCamera(false);
        Assert.Equal(own, Distance);
    }

    [Fact]
    public void Only_a_drag_that_began_in_the_world_locks_the_pointer()
    {
        EnterField();
        Input.FeedTouch(Touch.LeftButton, Middle, down: true);
        Frames(2);
        Assert.False(Input.IsPointerLocked);
        Input.FeedTouch(Touch.LeftButton, Middle + new Vector2(30, 0), down: true);
        Frames(2);
        Assert.True(Input.IsPointerLocked);
        Input.FeedTouch(Touch.LeftButton, Middle + new Vector2(30, 0), down: false);
        Frames(2);
        Assert.False(Input.IsPointerLocked);

        var button = RunCommands.CenterOf(ScreenQuery.Objects("btn_dashboard")[0].GetInChildren<Widget>()!);
        Input.FeedTouch(Touch.LeftButton, button, down: true);
        Frames(1);
        Input.FeedTouch(Touch.LeftButton, button - new Vector2(90, 0), down: true);
        Frames(2);
        Assert.False(Input.IsPointerLocked);
    }

    [Fact]
    public void A_tap_on_the_ground_closes_popups_above_the_HUD()
    {
        EnterField();
        UIManager.Open<PopupHudRena>();
        Frames(2);
        Assert.True(UIManager.IsShown<PopupHudRena>());
        Tap(Me.Transform.Position + new Vector3(-5, 0, 6));
        Assert.False(UIManager.IsShown<PopupHudRena>());
    }

    [Fact]
    public void The_camera_takes_a_second_to_enter_or_leave_the_quarter_view()
    {
        EnterField();
        Assert.Equal((1, 1), (View.TogglePreset(), View.TogglePreset()));
        Seconds(1.1f);
        Assert.Equal((35, 45), (MathF.Round(Turn.X), MathF.Round(View.mainCam!.FieldOfView)));
        Assert.Equal(0, View.TogglePreset());
        Seconds(1.1f);
        Assert.Equal((15, 50), (MathF.Round(Turn.X), MathF.Round(View.mainCam!.FieldOfView)));
    }

    [Fact]
    public void Auto_play_turns_the_camera_to_an_enemy_out_of_view()
    {
        EnterField();
        var slime = Shown(Stage.Spawn(Slime, -14, -8));
        Assert.False(View.IsInViewPost(slime.Transform.Position));
        Hand.SetCurEnemy(slime, true);
        Seconds(1.2f);
        Assert.True(View.IsInViewPost(slime.Transform.Position));
    }

    [Fact]
    public void A_house_behind_the_camera_pushes_it_closer_and_releases_it_gradually()
    {
        HasScenery = true;
        Enter();
        Seconds(1);
        var house = Scenes.FindAll<MeshCollider>().First(collider => collider.Name.StartsWith("house", StringComparison.Ordinal)).WorldBounds;
        Play(Stage.Travel(Village, house.Center.X, house.Max.Z + 2));
        Seconds(1);
        View.Transform.EulerAngles = Turn with { Y = 0 };
        Seconds(0.1f);
        Assert.InRange(Away(), 1, 7);

        var last = Away();
        var leap = 0f;
        for (var frame = 0; frame < 60; frame++)
        {
            if (frame < 9)
                View.AddRotation(1, 0);
            Frames(1);
            leap = MathF.Max(leap, Away() - last);
            last = Away();
        }
        Assert.InRange(last, 11, 13);
        Assert.InRange(leap, 0, 1);

        // A wall behind the hero forces the camera so close that his body fades. His name tag must stay beyond the near plane.
        Play(Stage.Travel(Village, house.Center.X, house.Max.Z + 0.7f));
        Seconds(1);
        View.Transform.EulerAngles = Turn with { Y = 0 };
        Seconds(0.2f);
        Assert.All(Body(), static part => Assert.InRange(part.Opacity, 0.1f, 0.5f));
        var camera = View.mainCam!;
        Assert.InRange(camera.WorldToViewport(Me.uiBillboard!.Transform.Position).Z, camera.Near, 2);
        View.Transform.EulerAngles = Turn with { Y = 180 };
        Seconds(1);
        Assert.All(Body(), static part => Assert.Equal(1, part.Opacity));
        Assert.Equal(1, camera.Near);

        static List<SkinnedRenderer> Body() => Me.Object.AllInChildren<SkinnedRenderer>();
        static float Away() => Vector3.Distance(View.Transform.Position, Me.Transform.Position);
    }

    [Theory]
    [InlineData(Village, 127, 99.8f)] // beside a signpost
    [InlineData(Forest, 104, 221)] // beside a spider's web
    [InlineData(Village, 164.4f, 103)] // beside a bridge
    [InlineData(Meadow, 320, 244.4f)] // beside a totem
    [InlineData(Forest, 217.4f, 223)] // beside a palisade
    [InlineData(Tombs, 139, 56)] // beside a pillar
    [InlineData(Tombs, 113, 66.5f)] // beside a statue
    [InlineData(Forest, 346.5f, 67)] // beside a tent
    [InlineData(Forest, 130.5f, 291)] // beside a standing stone
    [InlineData(Forest, 372, 347)] // beside a pole
    [InlineData(Forest, 317, 271.3f)] // beside a ruin
    [InlineData(Meadow, 359, 246)] // beside the tent of the goblins' chief
    [InlineData(Meadow, 13, 209.3f)] // beside the market stall at the notice board of Wolf Hill
    [InlineData(Hill, 60, 106.5f)] // beside the statue of a giant
    public void Scenery_beside_the_hero_does_not_bring_the_camera_closer_if_it_fades(int zoneId, float x, float z)
    {
        HasScenery = true;
        Enter(new Hero { Level = 11, ZoneId = zoneId, At = new(x, z) });
        Stage.EmptyZone();
        Seconds(1);
        List<float> distances = [];
        for (var side = 0; side < 12; side++)
        {
            View.Transform.EulerAngles = Turn with { Y = side * 30 };
            Seconds(0.1f);
            distances.Add(Vector3.Distance(View.Transform.Position, Me.Transform.Position));
        }
        Assert.True(distances.Min() > 8, string.Join(' ', distances.Select(static distance => $"{distance:0.0}")));
    }

    [Theory]
    [InlineData(177, 102, 270)]
    [InlineData(186, 101, 94)]
    public void The_camera_keeps_its_distance_while_the_hero_passes_a_town_gate(float x, float z, float turn)
    {
        HasScenery = true;
        Enter(new Hero { Level = 11, ZoneId = Village, At = new(x, z) });
        Seconds(1);
        View.Transform.EulerAngles = Turn with { Y = turn };
        Seconds(0.5f);
        Assert.InRange(Vector3.Distance(View.Transform.Position, Me.Transform.Position), 10, 14);
    }

    [Theory]
    [InlineData(Village)]
    [InlineData(Meadow)]
    [InlineData(Forest)]
    public void Nothing_brings_the_camera_closer_where_a_teleport_by_map_arrives(int zoneId)
    {
        HasScenery = true;
        Enter(new Hero { Level = 20, ZoneId = zoneId });
        foreach (var mark in DataManager.Instance.loaderMapUI.GetZoneMapData(zoneId).FindAll(static mark => mark.IsTeleport()))
        {
            Play(Stage.StepTo(mark.Place.X, mark.Place.Z));
            Seconds(1);
            var distance = Vector3.Distance(View.Transform.Position, Me.Transform.Position);
            Assert.True(distance > 10, $"{mark.name}: {distance:0.0} m");
        }
    }

    /// <summary>A wall beside the camera would cover a side of the screen during the whole fight.</summary>
    /// <param name="spawnerId">spawner of the first monsters; in the arena, the one to which the players are moved for the fight</param>
    /// <param name="range">distance in metres from which an archer attacks</param>
    [Theory]
    [InlineData(Crypt, 201, 10)]
    [InlineData(Tower, 1001, 10)]
    [InlineData(Halls, 201, 10)]
    [InlineData(Arena, 2, 0)]
    public void No_wall_covers_a_side_of_the_screen_at_the_start_of_a_dungeon(int zoneId, int spawnerId, float range)
    {
        HasScenery = true;
        Enter(new Hero { Level = 40, ZoneId = zoneId });
        Stage.EmptyZone();
        Seconds(1);
        AssertOpenSides();
        var fight = LocalServer.Place.AtSpawner(zoneId, spawnerId).Position;
        Play(Stage.StepTo(fight.X, fight.Z - range));
        Seconds(1);
        AssertOpenSides();

        static void AssertOpenSides()
        {
            foreach (var x in (float[])[0.02f, 0.98f])
            {
                var ray = View.mainCam!.ScreenRay(new Vector2(x * Screen.Width, 0.5f * Screen.Height));
                var isCovered = PhysicsQueries.Ray(ray.Origin, ray.Direction, 12, Layers.Mask(Layers.Background), out var wall);
                Assert.False(isCovered, $"a wall {wall.Distance:0.0} m from the camera");
            }
        }
    }

    [Fact]
    public void A_sunken_belfry_stops_the_camera()
    {
        HasScenery = true;
        Enter(new Hero { Level = 11, ZoneId = Forest, At = new(175, 84) });
        Stage.EmptyZone();
        Seconds(1);
        View.Transform.EulerAngles = Turn with { Y = 180 };
        Seconds(0.2f);
        Assert.InRange(Vector3.Distance(View.Transform.Position, Me.Transform.Position), 1, 10);
    }

    [Theory]
    [InlineData(Dragon, 0.3f)]
    [InlineData(Slime, 1)]
    public void A_monster_fades_while_it_hides_the_hero_if_it_is_tall(int monster, float opacity)
    {
        EnterField();
        var shown = Shown(Stage.Spawn(monster, 0, -4));
        Seconds(0.5f);
        var body = shown.Object.AllInChildren<SkinnedRenderer>();
        Assert.NotEmpty(body);
        Assert.All(body, part => Assert.Equal(opacity, part.Opacity));
        View.Transform.EulerAngles = Turn with { Y = 180 };
        Seconds(1);
        Assert.All(body, static part => Assert.Equal(1, part.Opacity));
    }

    [Fact]
    public void Another_player_fades_while_he_hides_the_hero_unless_he_attacks()
    {
        EnterField(level: 40);
        var other = Shown(Stage.Bot("Mate", east: 0, north: -1.5f).Player.Actor);
        Seconds(1.5f);
        Assert.Equal(0.3f, OpacityOf(other));
        View.Transform.EulerAngles = Turn with { Y = 180 };
        Seconds(1);
        Assert.Equal(1, OpacityOf(other));
        View.Transform.EulerAngles = Turn with { Y = 0 };
        Seconds(1);
        Assert.Equal(0.3f, OpacityOf(other));
        Stage.BotAttacks("Mate");
        Seconds(3);
        Assert.Equal(1, OpacityOf(other));
    }

    [Fact]
    public void Another_player_does_not_fade_while_he_stands_close_beside_the_hero()
    {
        EnterField();
        var other = Shown(Stage.Bot("Mate", east: 0.6f, north: 0).Player.Actor);
        Seconds(1);
        Assert.Equal(1, OpacityOf(other));
    }

    [Theory]
    [InlineData(4, -8)]
    [InlineData(-4, -8)]
    public void The_camera_turns_until_a_person_behind_the_hero_is_in_the_picture(float east, float north)
    {
        EnterField();
        var person = Shown(Stage.Spawn(Innkeeper, east, north));
        View.SetLookTarget(person.Transform, 1, checkViewPort: false);
        Seconds(1.5f);
        Assert.InRange(View.mainCam!.WorldToViewport(person.Transform.Position).X, 0.2f, 0.8f);
    }

    [Fact]
    public void Objects_between_camera_and_hero_fade_out_gradually()
    {
        EnterField();
        var tree = TallBefore(Me, givesWay: true);
        var house = TallBefore(Me, givesWay: false);
        // Only every eighth frame, the camera checks whether an opaque object must fade.
        Frames(10);
        Assert.InRange(tree.Opacity, 0.3f, 0.95f);
        Seconds(1);
        Assert.Equal((0.2f, 1), (tree.Opacity, house.Opacity));
        tree.Transform.Position += new Vector3(20, 0, 0);
        Seconds(1);
        Assert.Equal(1, tree.Opacity);
    }

    [Fact]
    public void A_tree_fades_before_a_person_while_the_person_is_selected()
    {
        EnterField();
        var person = Shown(Stage.Spawn(Innkeeper, 7, 0));
        Seconds(0.5f);
        var tree = TallBefore(person, givesWay: true);
        Seconds(1);
        Assert.Equal(1, tree.Opacity);
        Hand.Pick(person, isAuto: false, isInteraction: false);
        Seconds(1);
        Assert.Equal(0.2f, tree.Opacity);
        Hand.Pick(target: null, isAuto: false, isInteraction: false);
        Seconds(1);
        Assert.Equal(1, tree.Opacity);
    }

    [Fact]
    public void A_fountain_stays_opaque_while_it_is_selected()
    {
        const int fountain = 3007;
        EnterField();
        var shown = Shown(Stage.Spawn(fountain, 0, 5));
        Hand.Pick(shown, isAuto: false, isInteraction: false);
        Seconds(1);
        var parts = shown.Object.AllInChildren<MeshRenderer>();
        Assert.NotEmpty(parts);
        Assert.All(parts, static part => Assert.Equal(1, part.Opacity));
    }

    [Fact]
    public void A_tap_on_the_name_or_title_of_a_character_selects_the_character()
    {
        EnterField();
        var person = Shown(Stage.Spawn(Innkeeper, 0, 12));
        Seconds(1);
        var card = person.uiBillboard!.NameCard!;
        foreach (var line in (Label[])[card.NameLine, card.UpperLine])
        {
            Hand.Pick(target: null, isAuto: false, isInteraction: false);
            Tap(line.Transform.Position);
            Assert.Equal((true, person), (line.Text.Length > 0, Hand.pickingZCC.Get()));
        }
    }

    [Fact]
    public void A_tap_selects_the_nearer_monster_and_a_tap_on_the_ground_deselects_it()
    {
        EnterField();
        var far = Stage.Spawn(Slime, 0, 4.3f);
        var near = Stage.Spawn(Slime, 0, 4);
        Seconds(1);
        Tap(far);
        Assert.Equal(Shown(near), Hand.pickingZCC.Get());
        Drag(new Vector2(60, 0), 3, Touch.LeftButton);
        Assert.Equal(Shown(near), Hand.pickingZCC.Get());
        Tap(Me.Transform.Position + new Vector3(-3, 0, 5));
        Assert.Null(Hand.pickingZCC.Get());
    }

    [Fact]
    public void A_tap_selects_a_villager_behind_a_gate_that_cannot_be_selected()
    {
        const int villager = 2012, tombGate = 3008;
        EnterField();
        var person = Stage.Spawn(villager, 0, 6);
        Stage.Spawn(tombGate, 0, 4);
        Seconds(1);
        Tap(person);
        Assert.Equal(Shown(person), Hand.pickingZCC.Get());
    }

    [Theory]
    [InlineData(1017, 1020, 3.2f)] // a Moss Golem beside the Golem of the Pass
    [InlineData(Herb, 2012, 0.5f)] // a herb beside a villager
    [InlineData(2012, 3015, 2)] // a villager beside the Fountain of Gems
    public void A_tap_on_a_small_character_selects_it_although_a_larger_one_stands_beside_it(int smallId, int largeId, float east)
    {
        EnterField(level: 45);
        var small = Stage.Spawn(smallId, 0, 6);
        Stage.Spawn(largeId, east, 5);
        Seconds(0.5f);
        Tap(small);
        Assert.Equal(Shown(small), Hand.pickingZCC.Get());
    }
}
