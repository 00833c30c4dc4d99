/*
 * Spawns table rows on the local server's stage, lets game time pass until the client shows them,
 * and then checks how they react to the hero. The constructor enters the zone first, since the
 * tests need a hero and a shown zone. A test acts either through Touch, which goes the hero's way
 * of interacting and may make him walk, or directly on the character's ZoneCharacterBehavior.
 * Results are read from client state and from the CS_ObjectAction requests the client has sent.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests what happens when the hero touches NPCs, doors, chests and other objects.</summary>
public sealed class BehaviourTests : ZoneGame
{
    const int Wolf = 1002, Merchant = 2001, Guard = 2015, NoticeBoard = 2018, Herb = 3001, QuestChest = 3003, Lift = 3006, Trevi = 3007;
    const int VaultDoor = 3009, Activator = 3010, Altar = 3011, Fountain = 3014;
    /// <summary>
    /// VaultGate is a bit index, not a mask: gate 3 is the bit with value 1 &lt;&lt; 3 = 8 in
    /// authBitBundle.
    /// </summary>
    const int TalkToBoard = 29001, VaultGate = 3, CoralGlow = 21072;

    public BehaviourTests() => Enter();

    static ZoneCharacterBehavior BehaviourOf(Actor actor) => Shown(actor).GetZoneCharacterBehavior()!;

    /// <summary>
    /// A set bit means that the gate is passable. The outer parentheses are needed because != binds
    /// tighter than &amp;, while &lt;&lt; binds tighter than both.
    /// </summary>
    static bool MayPassVault => (Me.GetLocomotion().authBitBundle & 1UL << VaultGate) != 0;

    /// <summary>
    /// Keeps the order of sending, so comparing the whole array also catches an additional or
    /// repeated request.
    /// </summary>
    eObjectActionType[] Actions => [.. Sent<CS_ObjectAction>().Select(request => request.actionType)];

    static void Touch(Actor actor) => ZonePlayer.Instance.TryInteraction(Shown(actor), isAuto: false);

    [Fact]
    public void Each_NPC_or_object_gets_the_behaviour_of_its_table_row()
    {
        (int Row, BehaviorID? Behaviour, bool IsWorthTheWay)[] kinds =
        [
            (Merchant, BehaviorID.OpenDialog, true), (Wolf, null, false), (Guard, BehaviorID.OpenDialog, false), (NoticeBoard, BehaviorID.RepeatQuestNPC, true),
            (2030, BehaviorID.ManorScrambleGuardian, false), (Herb, BehaviorID.Collectable, true), (QuestChest, BehaviorID.QuestCollectable, false),
            (Trevi, BehaviorID.OpenDialog, true), (3008, BehaviorID.Door, true), (VaultDoor, BehaviorID.ActivatorDoor, true), (Activator, BehaviorID.Activator, true),
            (Altar, BehaviorID.Box, true), (3012, BehaviorID.OpenDialog, true), (3013, null, false), (Fountain, BehaviorID.Fountain, true),
        ];
        foreach (var kind in kinds)
        {
            var actor = Stage.Spawn(kind.Row);
            Frames(5);
            // The row takes part in the comparison so that a failure shows which kind differs. A
            // null behaviour is an expected result, as for the wolf.
            Assert.Equal(kind, (kind.Row, BehaviourOf(actor).GetBehavior()?.behaviorID, Shown(actor).HasInteractionBehaviour()));
            Stage.Run(() => actor.Zone.Remove(actor));
        }
    }

    [Theory]
    [InlineData(NoticeBoard, BehaviorID.RepeatQuestNPC)]
    [InlineData(Merchant, BehaviorID.OpenDialog)]
    [InlineData(Wolf, BehaviorID.Idle)]
    public void An_NPC_gets_its_own_behaviour_back_after_a_quest(int row, BehaviorID own)
    {
        var behaviour = BehaviourOf(Stage.Spawn(row));
        behaviour.SetQuestCharacter(TalkToBoard, true);
        Assert.False(behaviour.IsNullQuest());
        // The quest is attached to the wolf as well, but gives it nothing to interact with.
        Assert.Equal(row != Wolf, behaviour.GetBehavior()!.CanInteraction());
        behaviour.SetQuestCharacter(TalkToBoard, false);
        Assert.True(behaviour.IsCurrentBehavior(own));
        Assert.True(behaviour.IsNullQuest());
    }

    [Fact]
    public void An_NPC_of_a_quest_that_disappears_opens_no_window()
    {
        var step = ServerTables.All.loaderQuest.GetQuestDatas().OfType<EpicQuestData>().First(row => row is { questType: eQuestType.NpcInteraction, questTypeValue: 1 });
        var npc = Stage.Spawn(step.completeId);
        Stage.GiveQuest(step.questId);
        // The quest must have reached the NPC before the NPC is removed, or the test would pass
        // without trying anything.
        Until(() => !BehaviourOf(npc).IsNullQuest());
        Stage.Run(() => npc.Zone.Remove(npc));
        Seconds(1);
        Assert.Equal((0, false), (UI.FrontStack(), UI.IsLockStack()));
    }

    [Fact]
    public void A_touched_elevator_offers_its_floors_without_a_walk()
    {
        var lift = Stage.Spawn(Lift, 0, -9);
        Seconds(0.5f);
        Touch(lift);
        Frames(3);
        Assert.True(UIManager.IsShown<PopupDungeonElevator>());
        // The lift is 9 away, so an idle hero after three frames shows that the touch started no
        // walk.
        Assert.Equal(ZonePlayer.eState.Idle, ZonePlayer.Instance.currentState);
    }

    [Fact]
    public void A_herb_disappears_after_the_hero_has_gathered_it()
    {
        var herb = Stage.Spawn(Herb, 0, -5);
        Assert.False(BehaviourOf(herb).CanSelect());
        Touch(herb);
        Until(() => Zone.FindCharacterByZid(herb.Id) == null, 8);
        Assert.Equal([eObjectActionType.Active, eObjectActionType.Complete], Actions);
        Assert.True(ZonePlayer.Instance.IsCollectable());
    }

    [Fact]
    public void A_quest_chest_opens_only_while_a_quest_asks_for_it()
    {
        var chest = BehaviourOf(Stage.Spawn(QuestChest));
        Assert.False(chest.CanSelect());
        // Two quests ask for the chest at once. Ending quest 1 must not lock it while quest 2
        // still needs it, so a single on/off flag would fail here.
        chest.SetQuestCharacter(1, true);
        chest.SetQuestCharacter(2, true);
        chest.SetQuestCharacter(1, false);
        Assert.True(chest.CanSelect());
        chest.SetQuestCharacter(2, false);
        Assert.False(chest.TrySelect());
    }

    [Fact]
    public void A_closed_door_blocks_the_path_also_after_the_hero_was_away()
    {
        var door = Stage.Spawn(VaultDoor);
        var place = Me.Transform.Position;
        Frames(5);
        Assert.True(MayPassVault);

        Touch(door);
        Until(() => !MayPassVault, 3);
        Play(Stage.Travel(Village, place.X + 1, place.Z));
        Assert.False(MayPassVault);
        // Goes so far that the client drops the door. On return, the closed state has to come back
        // with the door, without a touch.
        Play(Stage.Travel(Village, 178, 100));
        Assert.Null(Zone.FindCharacterByZid(door.Id));
        Play(Stage.Travel(Village, place.X, place.Z));
        Until(() => !MayPassVault, 1);

        Touch(door);
        Until(() => MayPassVault, 3);
        // Two touches gave two requests, so the trips in between sent none.
        Assert.Equal([eObjectActionType.Close, eObjectActionType.Open], Actions);
    }

    [Theory]
    [InlineData(80, 70)]
    [InlineData(70, 80)]
    public void A_closed_door_can_be_opened_from_either_side(float x, float beyond)
    {
        Play(Stage.Travel(Tombs, x, 108.5f));
        var door = Zone.FindCharacterByCharId(VaultDoor)!;
        ZonePlayer.Instance.TryInteraction(door, isAuto: false);
        Until(() => !MayPassVault, 2);
        // The first touch closed the door and this one opens it, from the same side. The walk to
        // the other side then proves that the path is free.
        ZonePlayer.Instance.TryInteraction(door, isAuto: false);
        Until(() => MayPassVault, 2);
        ZonePlayer.Instance.CommandMove(eMoveMethod.Long, Me.Transform.Position with { X = beyond }, auto: false);
        Until(() => MathF.Abs(Player.Actor.Position.X - beyond) < 1, 4);
    }

    [Fact]
    public void An_activator_takes_five_seconds_and_then_its_altar_glows()
    {
        var activator = Stage.Spawn(Activator);
        Stage.Spawn(Altar, 4);
        BehaviourOf(activator).Select();
        // A second Select during the activation must not send a second request.
        BehaviourOf(activator).Select();
        Seconds(3);
        Assert.Equal([eObjectActionType.Active], Actions);
        // After 3 of 5 seconds the rate is near 0.6 if it rises or 0.4 if it falls. The range
        // accepts both.
        Assert.InRange(Shown(activator).GetHPRate(), 0.3f, 0.7f);
        BehaviourOf(activator).Select();
        Until(() => Sees("UINPCActivationSuccess1"), 4);
        Seconds(3, 0.1f);
        Assert.Equal(2, Glows());

        // Leaves the zone and returns. Then only the altar glows, because the server sends the activator's allianceId only at the capture.
        var place = Me.Transform.Position;
        Play(Stage.Travel(Village, 178, 100));
        Seconds(3, 0.1f);
        Assert.Equal(0, Glows());
        Play(Stage.Travel(Village, place.X, place.Z));
        Seconds(3, 0.1f);
        Assert.Equal(1, Glows());

        static int Glows() => EffectManager.PlayingIds.Count(id => id == CoralGlow);
    }

    [Fact]
    public void An_activator_can_be_touched_again_after_a_refusal()
    {
        var farAway = Stage.Spawn(Activator, 0, -12);
        for (var touch = 0; touch < 2; touch++)
        {
            BehaviourOf(farAway).Select();
            // Leaves time for the refusal to arrive. Without it, the second Select would count as
            // a repetition during a running activation.
            Seconds(0.6f);
        }
        Assert.Equal([eObjectActionType.Active, eObjectActionType.Active], Actions);
    }

    [Fact]
    public void A_fountain_asks_for_confirmation_before_it_gives_a_blessing()
    {
        Touch(Stage.Spawn(Trevi));
        // Row 3007 has the behaviour OpenDialog in the table test above. The box must appear
        // within 3 seconds of the touch.
        Until(() => IsBoxShown, 3);
    }
}
