/*
 * Walks the hero into gate areas and checks what follows: a zone change, a refusal text or a
 * question box. A test enters near a gate with EnterAt, starts a walk with Stage.HeadFor and lets
 * Until run the game until the expected state appears. Sent<CS_SyncEvent>() shows whether the
 * client asked the server to act, so it must stay empty where a gate refuses. The last two tests
 * cover answers that reach a stopped graph and area triggers whose unit changes its id.
 */
using System.Numerics;
using VYRClient;
using VYRShareLib;
using static VYRClient.PopUpMessageBox;

namespace ClientTests;

public sealed class GateTests : ScenarioGame
{
    /// <summary>
    /// Waits for the new zone and not for the given point, because the hero leaves the old zone on
    /// the way to it.
    /// </summary>
    void WalkInto(int zone, float x, float z)
    {
        Stage.HeadFor(x, z);
        Until(() => Stage.IsPlaying && Graphs.SceneID == zone);
    }

    [Fact]
    public void The_villages_east_gate_leads_to_the_meadow_and_back()
    {
        EnterAt(Village, 184, 100);
        WalkInto(Meadow, 198, 102);
        // Leaves time for the gate beside the arrival place to react. If it did, a second request
        // would break the Assert.Single below.
        Seconds(2, Coarse);
        Assert.Equal(Meadow, Player.Zone.Id);
        Assert.Single(Sent<CS_SyncEvent>());
        WalkInto(Village, 7, 200);
        Assert.InRange(Me.Transform.Position.X, 169, 175);
    }

    /// <summary>
    /// The levels miss their limits by one: 9 is just below the minimum of 10, and 6 is just above
    /// the maximum of 5.
    /// </summary>
    [Theory]
    [InlineData(Meadow, 388, 394, 200, 9, "Zone_level_error_info", 10)]
    [InlineData(Village, 14, 8, 99, 6, "Zone_maxlevel_error_info", 5)]
    public void A_gate_shows_its_level_limit_once_for_each_attempt_to_enter(int zone, float outside, float inside, float z, short level, string text, int limit)
    {
        const int SlimeHunt = 10022;
        EnterAt(zone, outside, z, level);
        // Begins the story, without which the gate to the hill stays closed.
        Stage.GiveQuest(SlimeHunt);
        var refusal = Engine.Localization.Format(text, limit);
        for (var tries = 0; tries < 2; tries++)
        {
            Stage.HeadFor(inside, z);
            Until(() => Sees(refusal));
            // The hero still stands in the gate while the text vanishes, so the two quiet seconds
            // after it show that staying inside does not repeat the refusal. Walking back out
            // makes the next round a new attempt.
            Until(() => !Sees(refusal));
            Seconds(2, Coarse);
            Assert.False(Sees(refusal));
            WalkTo(outside, z);
        }
        Assert.Empty(Sent<CS_SyncEvent>());
    }

    [Fact]
    public void A_guest_account_cannot_enter_the_tombs()
    {
        EnterAt(Forest, 203, 379, 20);
        var usualAccount = QWAccount.Instance.Native;
        // The account is reached through a shared instance, so the finally block must put the
        // usual one back even when an assertion fails.
        QWAccount.Instance.Native = new ScriptedAccount { AuthType = (int)ePlatformAuthType.guest };
        try
        {
            Stage.HeadFor(206, 383);
            Until(() => Sees("UI_Auction_gestid_not"));
            Assert.Empty(Sent<CS_SyncEvent>());
        }
        finally
        {
            QWAccount.Instance.Native = usualAccount;
        }
    }

    [Fact]
    public void The_gate_of_the_tombs_rattles_as_the_hero_comes_near()
    {
        const int gate = 3008;
        EnterAt(Forest, 206, 360, 30);
        // The gate's character and its model must both exist before the next line reads them.
        Seconds(2, Coarse);
        var portcullis = Zone.FindCharacterByCharId(gate)!.Model!.FindBone("Portcullis")!;
        Assert.Equal(0, portcullis.LocalPosition.Y);
        Stage.HeadFor(203, 372);
        Until(() => portcullis.LocalPosition.Y > 0.1f);
        Seconds(1, Coarse);
        // The bone has to return to exactly zero, so the movement is a passing rattle and the gate
        // does not stay raised.
        Assert.Equal(0, portcullis.LocalPosition.Y);
    }

    [Fact]
    public void The_gate_to_the_robbers_zone_is_closed_in_this_edition()
    {
        EnterAt(Forest, 330, 37, 20);
        Stage.HeadFor(331, 32);
        Until(() => Sees("UI_MythDungeonImpossible_Desc"));
        Press(Box!, "bt_close");
        Seconds(2, Coarse);
        Assert.False(IsBoxShown);
        Assert.Empty(Sent<CS_SyncEvent>());

        // Closing the box without an answer must not stop the gate from asking again.
        WalkTo(330, 37);
        Stage.HeadFor(331, 32);
        Until(() => IsBoxShown);
    }

    [Fact]
    public void The_arenas_exit_asks_for_confirmation_and_locks_the_controls_meanwhile()
    {
        EnterAt(8, 60, 11, 15);
        // Tries both ways of declining. Walking back to the start after each makes the next
        // approach enter the exit's area again.
        foreach (var way in (string[])["btn_cancel2", "bt_close"])
        {
            Stage.HeadFor(60, 6);
            Until(() => IsBoxShown);
            Assert.False(ZonePlayer.Instance.isCanInputcontrol);
            Press(Box!, way);
            Frames(2);
            WalkTo(60, 11);
        }
        Stage.HeadFor(60, 6);
        Until(() => IsBoxShown);
        Answer(ePopupResult.Ok);
        Until(() => Stage.IsPlaying && Graphs.SceneID == Village);
    }

    [Fact]
    public void An_answer_to_a_question_of_a_stopped_graph_does_nothing()
    {
        EnterAt(Village, 100, 90);
        var asking = Play("<ShowLeaveZonePopup/><ZoneMove/>");
        Until(() => IsBoxShown);
        asking.StopBehaviour();
        // The second graph locks the controls after the asking graph has stopped. If the old
        // question still handled the answer, the controls would be free again at the assertion.
        Play("<ZonePlayerControl/><SendCheatEvent/>");
        Frames(2);
        Answer(ePopupResult.Ok);
        Frames(2);
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);

        // Zone 3 is asked for with the level check on, by a hero of level 1. After the stop,
        // Orders must keep its value for 1.5 seconds, which shows that the task does not go on in
        // the background.
        var refused = Play("<SendZoneToEvent zoneID='3' _checkingZoneLimitLevel='1'/>");
        Frames(2);
        refused.StopBehaviour();
        var orders = refused.Orders;
        Seconds(1.5f, Coarse);
        Assert.Equal(orders, refused.Orders);
        Assert.Empty(Sent<CS_ZoneLeave>());
    }

    [Fact]
    public void An_area_trigger_still_detects_the_hero_after_his_id_has_changed()
    {
        EnterAt(Village, 100, 90);
        List<eAreaTriggerType> told = [];
        // The two boxes touch at z = 80 and together span 74 to 86. The walk from z = 90 to 70
        // crosses both, yet one In and one Out are expected, so passing the shared edge must not
        // count as leaving the group.
        AreaBox[] neighbours = [new(new Vector3(90, 0, 80), new Vector3(110, 0, 86)), new(new Vector3(90, 0, 74), new Vector3(110, 0, 80))];
        EventManager.Trigger.GetAreaGroupTrigger(neighbours).onAreaGroup += (_, type) => told.Add(type);
        var oldId = Me.GetCharacterAi().zId;
        // The order matters: the trigger first learns the new id 9999, then the old id is deleted.
        // The deletion must not end the tracking of the hero.
        EventManager.Trigger.GetUnitTrigger().OnChangeZID(oldId, 9999);
        EventManager.UnitDelete(oldId, 1001, isMyPlayer: false);
        WalkTo(103, 70);
        Seconds(0.6f);
        Assert.Equal([eAreaTriggerType.In, eAreaTriggerType.Out], told);
    }
}
