using Engine;
using VYRClient;

namespace ClientTests;

public sealed class HudGroupTests : HudGame
{
    [Fact]
    public void What_a_window_would_cut_goes_as_a_whole_and_comes_back()
    {
        EnterAlone();
        Seconds(1);
        string[] behind = ["obj_corner", "obj_buffdebuff"];
        Assert.All(behind, key => Assert.Equal(1, Alpha<WidgetHudCharacterStatus>(key)));
        UIManager.Open<PopupCharacterStatus>();
        Seconds(1);
        Assert.All(behind, key => Assert.Equal(0, Alpha<WidgetHudCharacterStatus>(key)));
        Assert.Equal(1, Alpha<WidgetHudBtn>("btn_dashboard"));
        Assert.Equal(1, Alpha<WidgetHudQuickSlot>("obj_slot_1"));
        UIManager.Open<PopupInventory>();
        Seconds(1);
        Assert.All(behind, key => Assert.Equal(0, Alpha<WidgetHudCharacterStatus>(key)));
        Assert.Equal(0, Alpha<WidgetHudBtn>("btn_dashboard"));
        UI.HideUI(UIName.POPUP_INVENTORY);
        UI.HideUI(UIName.POPUP_CHARACTER_STATUS);
        Seconds(1);
        Assert.All(behind, key => Assert.Equal(1, Alpha<WidgetHudCharacterStatus>(key)));

        static float Alpha<T>(string key) where T : UIBase => Part<T>().GetUIEventObject<Widget>(key)!.FinalAlpha;
    }
}
