using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests.Fighting;

public class CameraTests : HeroTest
{
    const int Dragon = 1045;

    static readonly Vector2 Middle = new(960, 700);
    static readonly int Walls = Layers.Mask(Layers.MovableGround, Layers.Background, Layers.CalcHeight, Layers.Cull5);

    static float Distance => View.GetComponent<CameraControllerFollowTarget>()!.distance;
    static Vector3 Turn => View.Transform.EulerAngles;

    void Drag(Vector2 way, int frames, params int[] fingers)
    {
        for (int frame = 0; frame <= frames + 1; frame++, Frames(1))
        {
            foreach (int finger in fingers)
                Input.FeedTouch(finger, Middle + way * Math.Min(frame, frames) / frames * (finger == 2 ? -1 : 1) + new Vector2(finger == 2 ? -200 : 0, 0), frame <= frames);
        }
    }

    [Fact]
    public void It_stands_behind_the_hero_and_answers_drag_wheel_and_pinch_within_its_limits()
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
        Drag(new Vector2(100, 0), 10, 1, 2);
        Assert.InRange(Distance, 7, 8.25f);
        Input.FeedWheel(100);
        Seconds(1);
        Assert.Equal((1.8f, 1.8f), (Distance, GameConfig.Account!.clientSave.cameraDistance));

        Hand.SetPlayerControl(false);
        Input.FeedWheel(-4);
        Seconds(0.5f);
        Assert.Equal(1.8f, Distance);
    }

    [Fact]
    public void Who_looks_up_at_the_sky_does_not_look_from_below_the_ground()
    {
        EnterField();
        for (int step = 0; step < 8; step++)
        {
            Drag(new Vector2(0, 60), 5, Touch.LeftButton);
            Assert.InRange(View.Transform.Position.Y - Me.Transform.Position.Y, 0.2f, 6);
        }
        Assert.Equal(-30, Turn.X > 180 ? Turn.X - 360 : Turn.X, 1f);
        Assert.InRange(View.Transform.Position.Distance2D(Me.Transform.Position), 4, 6);
    }

    [Fact]
    public void A_fight_with_giants_leaves_the_players_own_distance()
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
    public void Only_a_drag_that_began_on_the_world_has_no_end_at_the_edge()
    {
        EnterField();
        Input.FeedTouch(Touch.LeftButton, Middle, true);
        Frames(2);
        Assert.False(Input.IsSteering);
        Input.FeedTouch(Touch.LeftButton, Middle + new Vector2(30, 0), true);
        Frames(2);
        Assert.True(Input.IsSteering);
        Input.FeedTouch(Touch.LeftButton, Middle + new Vector2(30, 0), false);
        Frames(2);
        Assert.False(Input.IsSteering);

        var button = RunCommands.CenterOf(Seen.Objects("btn_dashboard")[0].GetInChildren<Widget>()!);
        Input.FeedTouch(Touch.LeftButton, button, true);
        Frames(1);
        Input.FeedTouch(Touch.LeftButton, button - new Vector2(90, 0), true);
        Frames(2);
        Assert.False(Input.IsSteering);
    }

    [Fact]
    public void A_tap_on_the_ground_closes_what_floats_over_the_HUD()
    {
        EnterField();
        UIManager.Open<PopupHudRena>();
        Frames(2);
        Assert.True(UI.IsShow(UIName.POPUP_HUD_RENA));
        Tap(Me.Transform.Position + new Vector3(-5, 0, 6));
        Assert.False(UI.IsShow(UIName.POPUP_HUD_RENA));
    }

    [Fact]
    public void The_quarter_view_comes_and_goes_in_a_second_each()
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
    public void Auto_play_turns_it_to_an_enemy_out_of_view()
    {
        EnterField();
        var slime = Shown(Stage.Spawn(Slime, -14, -8));
        Assert.False(View.IsInViewPost(slime.Transform.Position));
        Hand.SetCurEnemy(slime, true);
        Seconds(1.2f);
        Assert.True(View.IsInViewPost(slime.Transform.Position));
    }

    [Fact]
    public void In_a_fight_it_goes_slowly_around_the_hero_until_he_hides_no_foe_and_rests()
    {
        EnterField(level: 9);
        var foe = Fight(Stage.Spawn(Bristleback, 0, 2));
        var (last, fastest) = (Turn.Y, 0f);
        for (int frame = 0; frame < 200; frame++, last = Turn.Y)
        {
            Frames(1);
            fastest = MathF.Max(fastest, MathF.Abs(MathF.IEEERemainder(Turn.Y - last, 360)) / Clock.SmoothDelta);
        }
        Assert.InRange(fastest, 10, 20.5f);
        Assert.InRange(Aside(foe), 0.8f, 1.6f);
        Seconds(2);
        Assert.Equal(last, Turn.Y, 1f);

        // Of the pack another one becomes the enemy, who is in sight.
        var other = Shown(Stage.Spawn(Bristleback, Aside(foe) > 0 ? -2 : 2, 0.5f));
        Hand.SetCurEnemy(other, false);
        Seconds(2);
        Assert.Equal(last, Turn.Y, 1f);
    }

    [Theory]
    [InlineData("drag")]
    [InlineData("walk")]
    [InlineData("quarter view")]
    [InlineData("scene")]
    [InlineData("giant")]
    [InlineData("walls")]
    public void It_does_not_go_around_the_hero_against_the_players_hand_or_without_need(string why)
    {
        EnterField(level: 9);
        if (why == "quarter view")
            View.TogglePreset();
        else if (why == "scene")
            Hand.SetPlayerControl(false);
        else if (why == "walls")
        {
            Wall(-5);
            Wall(5);
        }
        Seconds(1.2f);
        if (why == "drag")
            Drag(new Vector2(0, 60), 5, Touch.LeftButton);
        else if (why == "walk")
            Input.FeedKey(Key.S, true);
        Fight(Stage.Spawn(why == "giant" ? Dragon : Bristleback, 0, why == "giant" ? 5 : 2));
        float yaw = Turn.Y;
        Seconds(2);
        Assert.Equal(0, MathF.IEEERemainder(Turn.Y - yaw, 360), 0.5f);
        if (why == "walk")
        {
            Input.FeedKey(Key.S, false);
            Frames(2);
            Fight(Stage.Spawn(Bristleback, 0, 2));
        }
        Seconds(4);
        Assert.Equal(why is "drag" or "walk", MathF.Abs(MathF.IEEERemainder(Turn.Y - yaw, 360)) > 10);

        static void Wall(float east)
        {
            var wall = new SceneObject("wall") { Layer = Layers.Background }.AddComponent<BoxCollider>();
            wall.size = new Vector3(1, 20, 20);
            wall.Transform.Position = Me.Transform.Position + new Vector3(east, 0, -10);
        }
    }

    static float Aside(ZoneCharacterControl other) => MathF.Abs(Vector3.Dot(other.Transform.Position - Me.Transform.Position, View.Transform.Right));

    ZoneCharacterControl Fight(LocalServer.Actor actor)
    {
        var foe = Shown(actor);
        Hand.SetCurEnemy(foe, false);
        Hand.SetBattleState(battle: true, weaponAni: false, forceSet: true, skipAni: true);
        return foe;
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(-9, 0)]
    [InlineData(1, -8)]
    public void It_turns_until_a_place_is_seen_beside_the_hero(float east, float north)
    {
        EnterField();
        var place = Me.Transform.Position + new Vector3(east, 0, north);
        View.ShowBesideHero(place, 1);
        Seconds(1.3f);
        Assert.Equal(1.5f, MathF.Abs(Vector3.Dot(place - Me.Transform.Position, View.Transform.Right)), 0.1f);
        Assert.True(Vector3.Dot(place - Me.Transform.Position, View.Transform.Forward) > 0);
    }

    [Fact]
    public void A_house_at_its_back_brings_it_closer_and_lets_it_go_without_a_leap()
    {
        HasScenery = true;
        Enter();
        Seconds(1);
        var house = Scenes.FindAll<MeshCollider>().First(collider => collider.Name.StartsWith("house", StringComparison.Ordinal)).WorldBounds;
        Play(Stage.Travel(Village, house.Center.X, house.Max.Z + 2));
        Seconds(1);
        // Who arrives there is not seen from within the house.
        Assert.InRange(Away(), 7, 13);
        View.Transform.EulerAngles = Turn with { Y = 0 };
        Seconds(0.1f);
        Assert.InRange(Away(), 1, 7);

        var (last, leap) = (Away(), 0f);
        for (int frame = 0; frame < 60; last = Away(), frame++)
        {
            if (frame < 9)
                View.AddRotation(1, 0);
            Frames(1);
            leap = MathF.Max(leap, Away() - last);
        }
        Assert.InRange(last, 11, 13);
        Assert.InRange(leap, 0, 1);

        // With his back to the wall the camera stands within the house, which gives way.
        Play(Stage.Travel(Village, house.Center.X, house.Max.Z + 0.7f));
        Seconds(1);
        View.Transform.EulerAngles = Turn with { Y = 0 };
        Seconds(1);
        Assert.InRange(Away(), 4, 7);
        Assert.True(Me.IsModelVisible);

        static float Away() => Vector3.Distance(View.Transform.Position, Me.Transform.Position);
    }

    [Theory]
    [InlineData(140, 110, 10013, 0.32f)]
    [InlineData(60, 100, 10011, 0.22f)]
    public void While_the_hero_walks_through_the_town_by_himself_it_turns_softly_away_from_the_houses(float x, float z, int questId, float most)
    {
        HasScenery = true;
        Enter(new Hero { Level = 9, At = new Vector2(x, z) });
        Seconds(1);
        Hand.StartAutoPlay(eAutoPlayType.QuestMove, DataManager.Instance.GetQuestData(questId)!.GetTargetPos());
        Frames(5);
        var (walled, all, fastest) = (0, 0, 0f);
        for (float last = Turn.Y; !Me.GetLocomotion().IsStop; last = Turn.Y, all++)
        {
            Assert.True(all < 1500);
            Frames(1);
            fastest = MathF.Max(fastest, MathF.Abs(MathF.IEEERemainder(Turn.Y - last, 360)) / Clock.SmoothDelta);
            walled += IsWalled() ? 1 : 0;
        }
        Assert.InRange(walled / (float)all, 0, most);
        Assert.InRange(fastest, 10, 65);

        // A quarter of the picture is something that stands nearer than the hero.
        static bool IsWalled()
        {
            const int Columns = 7, Rows = 5;
            var (eye, near) = (View.mainCam!.Transform, 0);
            for (int ray = 0; ray < Columns * Rows; ray++)
            {
                var way = Vector3.Normalize(eye.Forward + eye.Right * (ray % Columns - 3) * 0.25f + eye.Up * (ray / Columns - 2) * 0.2f);
                if (Casts.Sphere(eye.Position, 0.05f, way, 6, Walls, out var hit) && eye.Position.Y + way.Y * hit.Distance > Me.Transform.Position.Y + 0.7f)
                    near++;
            }
            return near > Columns * Rows / 4;
        }
    }

    [Fact]
    public void What_crosses_the_line_to_hero_or_enemy_fades_and_comes_back()
    {
        EnterField();
        var slime = Shown(Stage.Spawn(Slime, 0, 14));
        var (near, far) = (Wall(Vector3.Lerp(View.mainCam!.Transform.Position, Me.Transform.Position, 0.5f)), Wall(Me.Transform.Position + new Vector3(0, 0, 7)));
        // What stands in full is looked at in every eighth frame.
        Frames(10);
        Assert.InRange(near.Opacity, 0.3f, 0.95f);
        Seconds(1);
        Assert.Equal((0.2f, 1), (near.Opacity, far.Opacity));

        var (camera, flight) = (View.mainCam!.Transform, new Vector3(0, 0, -8));
        camera.LocalPosition += flight;
        Seconds(0.5f);
        Assert.Equal(1, near.Opacity);
        camera.LocalPosition -= flight;
        Seconds(1);
        Assert.Equal(0.2f, near.Opacity);

        Hand.SetCurEnemy(slime, false);
        Seconds(1);
        Assert.Equal(0.2f, far.Opacity);
        // He has run from it, and it stays his enemy until the next one.
        slime.GetLocomotion().Locate(new VYRShareLib.VYRVector(Me.Transform.Position + new Vector3(0, 0, 40), 0, 0), true);
        Seconds(1.5f);
        Assert.Equal(1, far.Opacity);
        Hand.ResetCurEnemy();
        near.Transform.Position += new Vector3(20, 0, 0);
        Seconds(1.5f);
        Assert.Equal((1, 1), (near.Opacity, far.Opacity));

        static MeshRenderer Wall(Vector3 place)
        {
            var wall = new SceneObject("wall") { Layer = Layers.Cull3 }.AddComponent<MeshRenderer>();
            wall.Mesh = new Mesh { Vertices = [new(-1, -3, 0), new(0, 6, 0), new(1, -3, 0)], Triangles = [0, 1, 2], Bounds = new Bounds(new Vector3(0, 1.5f, 0), new Vector3(1, 4.5f, 0)) };
            wall.Material = new Engine.Material("Wall", Shading.Lit);
            wall.Transform.Position = place;
            return wall;
        }
    }

    [Fact]
    public void Whoever_stands_before_the_hero_fades_less_if_he_fights_and_not_if_he_is_the_enemy()
    {
        EnterField();
        var way = View.mainCam!.Transform.Position - Me.Transform.Position;
        var slime = Shown(Stage.Spawn(Slime, way.X * 0.4f, way.Z * 0.4f));
        var skin = slime.Model!.Object.AllInChildren<SkinnedRenderer>()[0];
        Seconds(1);
        Assert.Equal(0.2f, skin.Opacity);
        // His speech would seem to be the hero's.
        slime.ChatMsg("Mine!", VYRShareLib.eChatType.Normal);
        Seconds(0.3f);
        Assert.False(slime.uiBillboard!.ChatBox!.IsSeen || slime.uiBillboard.IsNameShown);

        // What he takes into his hand fades with him, and what he lays down is seen again.
        var blade = new SceneObject("blade").AddComponent<MeshRenderer>();
        blade.Transform.SetParent(slime.Model!.Transform, false);
        Frames(1);
        Assert.Equal(0.2f, blade.Opacity);
        blade.Transform.SetParent(null, false);
        Frames(1);
        Assert.Equal((0.2f, 1), (skin.Opacity, blade.Opacity));

        Hand.OnDamaged(slime.charAi.zId, 3);
        Seconds(0.5f);
        Assert.Equal((0.5f, true), (skin.Opacity, slime.uiBillboard.IsNameShown));

        Hand.SetCurEnemy(slime, false);
        Seconds(1.5f);
        Assert.Equal((1, true), (skin.Opacity, slime.uiBillboard.ChatBox.IsSeen));
    }

    [Fact]
    public void A_tap_picks_the_nearer_of_two_and_the_ground_lets_go()
    {
        EnterField();
        var (far, near) = (Stage.Spawn(Slime, 0, 4.3f), Stage.Spawn(Slime, 0, 4));
        Seconds(1);
        Tap(far);
        Assert.Equal(Shown(near), Hand.pickingZCC.Get());
        Drag(new Vector2(60, 0), 3, Touch.LeftButton);
        Assert.Equal(Shown(near), Hand.pickingZCC.Get());
        Tap(Me.Transform.Position + new Vector3(-3, 0, 5));
        Assert.Null(Hand.pickingZCC.Get());
    }
}
