/*
 * Kills the hero and checks what the HUD shows until he is back: the popup with killer and loss,
 * the chat draft, the connection boxes and the ways to revive or leave. Most tests call Die, then
 * wait separately for PopupHudRestart, which opens with a delay. Me is the hero as the client sees
 * him, Player.Actor the server's, and both must agree after a lost connection.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class HudDeathTests : HudGame
{
    [Fact]
    public void The_death_popup_names_the_killer_and_the_back_key_revives_the_hero()
    {
        EnterAlone();
        // Auto play is switched on so that the check after the revival can show that death ended
        // it.
        Click("btn_autoplay");
        Die();
        Until(() => UIManager.IsShown<PopupHudRestart>(), 3);
        Assert.Equal(Text("Monster_1001"), Part<PopupHudRestart>().GetLabel("lbl_attacker_name"));
        Assert.Contains(ChatManager.Instance.GetChatListData(eChatType.System)!,
            static line => line.BuildText.Contains(Text("UIBattleMsgDeath", Text("Monster_1001")), StringComparison.Ordinal));
        Assert.True(Sees("UI_DeathInfo_DefaultArea"));
        Assert.False(Sees("Hud_Jump"));

        // No button is clicked: the back action itself has to choose the revival while the popup
        // is open.
        UI.OnBtnBack();
        Until(() => Sees("Hud_GrowTitle"));
        // PopupHudContentGuide recommends potions, because the player may have skipped the quick slot tutorial.
        Assert.True(Sees("Hud_GrowPotionTip"));
        Assert.True(Sees("Hud_Jump"));
        Assert.True(Part<WidgetActionBtnBottom>().GetVisible("lbl_autoplay_off"));
        Assert.False(UIManager.IsShown<PopupHudRestart>());
    }

    [Fact]
    public void The_death_popup_shows_the_lost_item()
    {
        const int Axe = 2111100;
        EnterAlone();
        Stage.Give(Axe);
        Stage.Lose(Axe);
        Die();
        Until(() => UIManager.IsShown<PopupHudRestart>(), 3);
        // Assert.Single fails for an empty list as well as for a second card, so the popup must
        // show the axe and nothing else.
        Assert.Equal(Axe, Assert.Single(Part<PopupHudRestart>().Object.AllInChildren<CardItem>()).itemData?.itemId);
    }

    [Fact]
    public void Unsent_chat_text_is_kept_while_the_hero_is_dead()
    {
        EnterAlone();
        Press(Key.Enter);
        Input.FeedText("to the ");
        Frames(2);
        Die();
        Until(() => UIManager.IsShown<PopupHudRestart>(), 3);
        TypeOn();
        // Enter must neither close the popup nor send the draft; the empty list of chat packets
        // below proves the latter.
        Press(Key.Enter);
        Assert.True(UIManager.IsShown<PopupHudRestart>());
        Click("btn_restartstartpoint");
        Until(() => !Me.GetCharacterAi().IsDead() && !UIManager.IsShown<PopupHudRestart>(), 5);
        Seconds(2);
        Assert.Empty(Sent<CS_Chat>());
        // The exact match also shows that nothing was added to the draft while the hero was dead.
        WidgetHudChatExpand.StartTyping();
        Assert.Equal("to the ", GameManager.FocusedInput!.Value);
    }

    /// <summary>Without the box, the dead hero would be stuck: the server waits for him in the lobby.</summary>
    [Fact]
    public void A_dungeon_result_does_not_hide_the_box_that_leads_to_the_lobby()
    {
        EnterAlone();
        Stage.Die();
        Stage.CutConnection();
        Until(() => IsBoxShown);
        Seconds(1);
        Click("btn_ok2");
        Until(() => Sees("UINetworkErrorReturnLobbyMsg"));
        // The result opens while the box is already up, which is the order in which it could cover
        // or replace the box.
        PopupDungeonResult.ShowUI("", 60, exit: null);
        Seconds(1);
        Assert.True(Sees("UINetworkErrorReturnLobbyMsg"));
    }

    [Fact]
    public void The_death_popup_is_not_shown_if_the_hero_revives_within_two_seconds()
    {
        EnterAlone();
        Die();
        // The request goes out right after the death, before the popup is due. The following 3
        // seconds outlast its delay, so a popup that still came would be noticed.
        ZonePacketHandler.SendZoneMySpawn(eSpawnType.UserSpotSpawn, 0);
        Seconds(3, 0.1f);
        Assert.False(Me.GetCharacterAi().IsDead());
        Assert.False(UIManager.IsShown<PopupHudRestart>());
    }

    [Fact]
    public void Keys_answer_the_question_to_reconnect_also_while_the_hero_is_dead()
    {
        EnterAlone();
        Die();
        Stage.CutConnection();
        Until(() => Sees("UINetworkTryFastLogin"));
        // The wait lets the death popup become due, so that it and the question can compete for
        // the back key.
        Seconds(3, 0.1f);
        PressBack();
        Until(() => !Sees("UINetworkTryFastLogin"));
    }

    [Fact]
    public void A_dead_hero_is_still_dead_after_a_lost_connection_and_can_revive()
    {
        EnterAlone();
        Die();
        // Taken before the line is cut, to show that the hero lies within one unit of the same
        // place afterwards.
        var place = Player.Actor.Position;
        Until(() => UIManager.IsShown<PopupHudRestart>(), 3);
        CutLineOfFallen();
        Assert.Equal(Text("Monster_1001"), Part<PopupHudRestart>().GetLabel("lbl_attacker_name"));
        Assert.True(Player.Actor.IsDead);
        Assert.True(Me.GetCharacterAi().IsDead());
        Assert.True(Vector3.Distance(place, Player.Actor.Position) < 1);
        Seconds(1);
        Click("btn_restartstartpoint");
        Until(() => !Me.GetCharacterAi().IsDead());
        Assert.False(Player.Actor.IsDead);
        Assert.True(Sees("Hud_Jump"));
    }

    [Fact]
    public void The_death_popup_in_a_raids_lair_leads_out_after_a_confirmation()
    {
        const int lair = 5;
        EnterAlone(40);
        Play(Stage.Travel(lair));
        // EnterAlone emptied only the meadow, so the lair has to be emptied again after the
        // journey.
        Stage.EmptyZone();
        Assert.True(Buttons.GetVisible("btn_exitdungeon"));
        Die();
        Until(() => Sees("Hud_ExitDungeon"), 3);
        Assert.False(Sees("Hud_Restart"));
        Click("PopupHudRestart/btn_exit");
        Answer(PopUpMessageBox.ePopupResult.Ok);
        // Both conditions are needed: the stage could still be playing in the lair, and the zone
        // number could change before loading ends.
        Until(() => Showcase.Stage.IsPlaying && SceneLoader.Instance.enterZoneId != lair);
    }

    /// <summary>
    /// Lets a slime kill the hero and returns once the client knows of it. Slime is 1001, hence the
    /// killer's name "Monster_1001" in the tests. The popup need not be open yet on return.
    /// </summary>
    void Die()
    {
        Stage.Fall(Slime);
        Until(() => Me.GetCharacterAi().IsDead());
    }

    [Fact]
    public void The_equipment_window_does_not_reopen_over_the_guide_after_a_death()
    {
        EnterAlone();
        Stage.Outfit();
        Click("WidgetHudCharacterStatus/btn_character1");
        Press(Part<PopupCharacterStatus>().Object.AllInChildren<CardItem>().First(static card => card.item is not null && card.Object.ActiveInHierarchy).Object);
        Click("PopupCharacterStatus/btn_detailinfo");
        Click("btn_itemlink");
        // Opens the chat over the equipment window, so that closing it further down is a moment at
        // which that window could come back.
        Press(Key.Enter);
        Die();
        Click("btn_restartstartpoint");
        Until(() => UIManager.IsShown<PopupHudContentGuide>());
        // Guide and banner must be on screen together, or comparing their areas would prove
        // nothing.
        Until(() => UI.GetUIList().Exists(static ui => ui is PopupHudZoneNotify { IsShow: true }), 5);
        var guide = Part<PopupHudContentGuide>().GetUIEventObjectMust<Widget>("btn_close");
        var banner = Part<PopupHudZoneNotify>().GetUIEventObjectMust<Widget>("spr_ground");
        Assert.False(AreaOf(guide).Overlaps(AreaOf(banner)));
        UIManager.Find<WidgetHudChatExpand>()!.CloseChatBox();
        Assert.True(UIManager.IsShown<PopupHudContentGuide>());
        Assert.False(UIManager.IsShown<PopupCharacterStatus>());
    }
}
