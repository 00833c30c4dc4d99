using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class GatheringTests : HeroTest
{
    eObjectActionType[] Actions => [.. Sent<CS_ObjectAction>().Select(request => request.actionType)];

    Actor BeginToGather()
    {
        var herb = Stage.Spawn(Herb, -2, 3);
        Seconds(0.5f);
        Tap(herb);
        Until(Hand.IsCollecting, 3);
        return herb;
    }

    [Theory]
    [InlineData("step")]
    [InlineData("blow")]
    [InlineData("loss")]
    public void Gathering_ends_on_client_and_server_when_the_hero_is_disturbed(string disturbance)
    {
        EnterField(level: 9);
        var herb = BeginToGather();
        if (disturbance == "step")
            Hold(Key.S, 0.1f);
        else if (disturbance == "blow")
            Stage.Bot("Rival", east: 0, north: 1.5f).Foe = Player.Actor;
        else
            Stage.Run(() => herb.Zone.Remove(herb));
        Until(Hand.IsCollectable, 3);
        Frames(5);
        Assert.Equal(disturbance == "loss", Sees("UI_GuildBattle_Collection1"));
        Seconds(4);
        Assert.DoesNotContain(eObjectActionType.Complete, Actions);
        Assert.NotEqual(eCharacterState.Collecting, Player.Actor.State);
        Assert.False(UI.isCollecting);
    }

    [Fact]
    public void A_herb_can_be_gathered_again_after_a_hit_interrupted_the_first_attempt()
    {
        EnterField(level: 9);
        var herb = Stage.Spawn(Herb, -2, 3);
        Seconds(0.5f);
        var isStruck = false;
        Stage.Server.World.Stepping += (_, _) =>
        {
            if (isStruck || Player.Actor.State != eCharacterState.Collecting)
                return;
            isStruck = true;
            Player.Actor.State = eCharacterState.Battle;
        };
        Tap(herb);
        Until(() => isStruck, 3);
        Seconds(1);
        Tap(herb);
        Until(() => !herb.IsSpawned, 8);
    }

    [Theory]
    [InlineData(Key.E, ZonePlayer.eState.NormalAttack)]
    [InlineData(Key.D1, ZonePlayer.eState.UseSkill)]
    public void An_attack_or_a_skill_ends_gathering(Key order, ZonePlayer.eState state)
    {
        EnterField(level: 9);
        var foe = Stage.Spawn(Bristleback, 1, 7);
        BeginToGather();
        Hand.Pick(Shown(foe), isAuto: false, isInteraction: false);
        Hold(order);
        Until(() => Hand.currentState == state, 3);
        Seconds(0.5f);
        Assert.False(Hand.IsCollecting());
        Assert.False(UI.isCollecting);
        Assert.NotEqual(eCharacterState.Collecting, Player.Actor.State);
        Assert.DoesNotContain(eObjectActionType.Complete, Actions);
    }

    [Fact]
    public void A_herb_that_another_player_gathers_does_not_block_the_hero()
    {
        EnterField();
        var herb = Stage.Spawn(Herb, 2, 3);
        Seconds(0.5f);
        Hand.OnStateCollectableBehavior((IZoneCharacterBehavior_CollectableBase)Shown(herb).GetZoneCharacterBehavior()!.GetBehavior()!, eObjectActionType.Complete);
        Assert.True(Hand.IsInteractable());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.3f)]
    [InlineData(0.9f)]
    [InlineData(7)]
    public void A_herb_is_gathered_while_the_weapon_is_still_drawn(float secondsAfterKill)
    {
        EnterField(level: 3);
        var slime = Stage.Spawn(Slime, 0, 3);
        var herb = Stage.Spawn(Herb, -3, 6);
        Seconds(0.5f);
        Hold(Key.E);
        Until(() => slime.IsDead, 20);
        Seconds(secondsAfterKill);
        Until(() => Hand.currentState != ZonePlayer.eState.NormalAttack, 2);
        Tap(herb);
        Until(() => !herb.IsSpawned, 8);
        Seconds(0.5f);
        Assert.Equal([eObjectActionType.Active, eObjectActionType.Complete], Actions);
        Assert.True(Hand.IsCollectable());
    }

    [Fact]
    public void An_object_behind_a_corner_is_gathered_from_the_end_of_the_path()
    {
        const int Tombs = 4, Rubbings = 10232, Tablet = 3004;
        Enter(new Hero { Level = 24, ZoneId = Tombs, At = new(129.16f, 166.28f) });
        Stage.GiveQuest(Rubbings);
        var tablet = Stage.Run(() =>
        {
            foreach (var other in Player.Zone.Actors.Where(other => other != Player.Actor).ToList())
                Player.Zone.Remove(other);
            return Player.Zone.Spawn(Tablet, new(113.252174f, 0, 167.2168f), 0).Id;
        });
        Until(() => ZoneManager.Instance.FindCharacterByZid(tablet) is { } seen && ZoneCharacterControl.IsEnableInteraction(seen));
        ZonePlayer.Instance.Pick(ZoneManager.Instance.FindCharacterByZid(tablet), isAuto: false, isInteraction: true);
        Until(ZonePlayer.Instance.HasCollectionToEnd, 15);
    }
}
