using System.Numerics;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The real client and the server agree on all positions.</summary>
public sealed class PositionSyncTests : ZoneGame
{
    [Theory]
    [InlineData(Village, 178, 100)]
    [InlineData(Meadow, 196, 188)]
    public void The_server_accepts_every_move_of_a_long_ride(int zoneId, float x, float z)
    {
        Enter(new Hero { ZoneId = zoneId, Level = 60, Prepare = saved => saved.Equipment.Add(TravelTests.NewHorse()) });
        ZonePlayer.Instance.RideAction(false);
        Until(() => Me.IsRide);
        var goal = Stage.Run(() => Player.Zone.Ground.Nearest(new Vector3(x, 0, z))!.Value);
        Assert.True(ZonePlayer.Instance.CommandMove(eMoveMethod.Long, goal, auto: false));
        Until(() => Distance(Me, goal) < 1, 60);
        Seconds(0.5f);
        Assert.InRange(Distance(Me, Player.Actor.Position), 0, 0.1f);
    }

    [Fact]
    public void The_client_shows_a_walking_bot_at_its_server_position()
    {
        Enter();
        var walker = Stage.Bot("Aldric").Player.Actor;
        // A character stands still for a few frames while its model replaces the placeholder.
        Until(() => Shown(walker).charInfoState == eCharacterInfoState.Detail);
        Seconds(1);
        Stage.BotWalks("Aldric", -14, 30);
        while (walker.IsWalking)
        {
            Assert.InRange(Vector3.Distance(Shown(walker).GetLocomotion().Position, walker.Position), 0, 1);
            Frames(1);
        }
        Seconds(0.5f);
        Assert.InRange(Distance(Shown(walker), walker.Position), 0, 0.05f);
    }

    [Fact]
    public void A_player_who_walks_away_disappears_only_when_he_stops()
    {
        Enter(new Hero { At = new Vector2(60, 100) });
        var walker = Stage.Bot("Aldric").Player.Actor;
        Stage.BotWalks("Aldric", 100, 0);
        Until(() => Zone.FindCharacterByZid(walker.Id) == null);
        Assert.False(walker.IsWalking);
    }

    [Fact]
    public void A_player_who_is_moved_far_away_in_mid_stride_disappears()
    {
        Enter(new Hero { At = new Vector2(60, 100) });
        var walker = Stage.Bot("Aldric").Player.Actor;
        Stage.BotWalks("Aldric", 30, 0);
        Seconds(1);
        Stage.Run(() => walker.Put(new Vector3(160, 0, 100), angle: 0));
        Seconds(1);
        Assert.True(Zone.FindCharacterByZid(walker.Id) == null);
    }

    [Fact]
    public void A_flight_carries_the_hero_round_the_bay_and_sets_it_down()
    {
        Enter(new Hero { At = new Vector2(30, 100), Prepare = saved => saved.Info.gold = 100 });
        NetworkManager.Instance.SendPacket(new CS_BuyFlightTicket { flightId = 1 });
        Until(() => Me.GetLocomotion().IsFlight);
        // The keys for jumping and moving must not end the flight.
        foreach (var key in (Engine.Key[])[Engine.Key.Space, Engine.Key.W])
        {
            Seconds(0.5f);
            Engine.Input.FeedKey(key, down: true);
            Seconds(0.3f);
            Engine.Input.FeedKey(key, down: false);
        }
        ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, new Vector3(40, 0, 100), auto: true);
        var lean = 0f;
        var view = 0f;
        for (var i = 0; i < 200; i++)
        {
            lean = MathF.Max(lean, MathF.Abs(Me.rideModel is { } mount ? mount.Transform.Right.Y : 0));
            view = MathF.Max(view, ZoneCameraMain.Instance.mainCam!.FieldOfView);
            Frames(1, 0.05f);
        }
        Assert.True(lean > 0.15f && view > 60, $"It leans by {lean} and sees {view} degrees");
        Assert.InRange(Distance(Me, Player.Actor.Position), 0, 3);
        Assert.True(Me.Transform.Position.X > 80);
        Until(() => !Me.IsFlight);
        Frames(5);
        Assert.Equal((eCharacterState.Alive, 0, 0L), (Player.Actor.State, Player.Actor.Record.rideId, Player.Character.Info.gold));
        Assert.InRange(Distance(Me, Player.Actor.Position), 0, 0.5f);
    }

    static float Distance(ZoneCharacterControl shown, Vector3 place) => Vector3.Distance(shown.Transform.Position with { Y = 0 }, place);
}
