using VYRClient;
using static VYRClient.WidgetHudManor;

namespace ClientTests;

public sealed class ManorHudTests : GuildGame
{
    [Fact]
    public void The_countdown_goes_on_from_a_new_time_and_warns_once_of_the_last_minute()
    {
        var hud = Show(Mode.ManorBattleRemainTime);
        hud.SetRemainTime(new TimeSpan(1, 5, 9));
        Assert.Equal("1:05:09", hud.GetLabel(RemainTimeUIEventKey));

        hud.SetRemainTime(TimeSpan.FromSeconds(10));
        Frames(12, 0.1f);
        Assert.Equal("0:09", hud.GetLabel(RemainTimeUIEventKey));
        AssertToast("UI_GuildBattle_EndTime", 1);
        PassSeconds(5);
        Assert.False(Sees("The battle ends in"));
        PassSeconds(7);
        Assert.Equal("0:00", hud.GetLabel(RemainTimeUIEventKey));
    }

    [Fact]
    public void The_start_is_counted_back_from_the_end_of_the_entry_and_an_owner_sees_no_battle()
    {
        var hud = Show(Mode.EnterTimeInManorZone);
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
