/*
 * Exercises the manor battle HUD inside a running client. Show enters the game and opens the
 * widget in a given mode with the battle-end alarm on; the tests then feed it a time, let frames
 * pass and read its labels, toasts and visible parts.
 */
using VYRClient;
using static VYRClient.WidgetHudManor;

namespace ClientTests;

public sealed class ManorHudTests : GuildGame
{
    [Fact]
    public void The_countdown_of_a_manor_battle_warns_once_of_the_last_minute()
    {
        var hud = Show(Mode.ManorBattleRemainTime);
        hud.SetRemainTime(new TimeSpan(1, 5, 9));
        Assert.Equal("1:05:09", hud.GetLabel(RemainTimeUIEventKey));

        hud.SetRemainTime(TimeSpan.FromSeconds(10));
        // Twelve frames of 0.1 s leave 8.8 of the 10 seconds, and the label reads 0:09, so a
        // second that has begun counts in full.
        Frames(12, 0.1f);
        Assert.Equal("0:09", hud.GetLabel(RemainTimeUIEventKey));
        AssertToast("UI_GuildBattle_EndTime", 1);
        PassSeconds(5);
        Assert.False(Sees("The battle ends in"));
        PassSeconds(7);
        Assert.Equal("0:00", hud.GetLabel(RemainTimeUIEventKey));
    }

    [Fact]
    public void The_manor_HUD_shows_the_time_until_the_battle_and_hides_it_from_the_owner()
    {
        var hud = Show(Mode.EnterTimeInManorZone);
        // A start 23 minutes away shows as 2:00, so the label counts down to a moment 21 minutes
        // before the battle.
        hud.SetBattleStartRemainTime(GameManager.Instance.GetServerLocalTime().AddMinutes(23).AddSeconds(0.5));
        Assert.Equal("2:00", hud.GetLabel(RemainTimeUIEventKey));
        Assert.True(Sees("UIManor_Hud_Enter"));

        hud.SetMode(Mode.OwnerManor);
        Assert.True(Sees("UIManor_Hud_Owner"));
        Assert.False(Sees("UIManor_Hud_Battle"));
        Assert.False(hud.GetVisible(RemainTimeUIEventKey));
        Assert.False(hud.GetVisible(BtnExitManorBattleUiObjKey));
    }

    WidgetHudManor Show(Mode mode)
    {
        EnterAs();
        var hud = UIManager.Open<WidgetHudManor>()!;
        hud.InitFrom(mode, isActiveBattleEndAlarm: true);
        return hud;
    }
}
