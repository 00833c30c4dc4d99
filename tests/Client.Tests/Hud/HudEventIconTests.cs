/*
 * Reads the local x positions of icons in the status widget and checks that visible ones stand 40
 * units apart. Two frames pass after each change before X reads a position again.
 */
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>The icons of running events beside the player's portrait.</summary>
public sealed class HudEventIconTests : HudGame
{
    [Fact]
    public void Event_icons_leave_no_gap_when_one_of_them_hides()
    {
        const int manorBuff = 10011, width = 40;
        EnterAlone();
        var status = Part<WidgetHudCharacterStatus>();
        var first = X("btn_rena");
        Stage.Effect(manorBuff);
        Frames(2);
        Assert.Equal(first + width, X("obj_monsterBuff"), 0.5f);
        status.SetVisible("obj_LvBuffEvent", true);
        Frames(2);
        Assert.Equal(first + 2 * width, X("obj_LvBuffEvent"), 0.5f);
        // Hiding the middle icon must move the last one from 80 to 40 units beside the first.
        status.SetVisible("obj_monsterBuff", false);
        Frames(2);
        Assert.Equal(first + width, X("obj_LvBuffEvent"), 0.5f);

        float X(string key) => status.GetUIEventObject(key)!.Transform.LocalPosition.X;
    }
}
