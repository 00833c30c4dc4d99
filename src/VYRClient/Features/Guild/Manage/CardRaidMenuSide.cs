/*
 * Shows one raid as a button with a normal and a pressed look, and reports clicks to its window.
 * Reset must run first, as it supplies that window. A click leaves the look alone until
 * SetPressedBtn is called.
 */
namespace VYRClient;

/// <summary>A raid in the side list of the raid page.</summary>
public class CardRaidMenuSide : UICard
{
    const string PressedBtnUIKey = "raidTabBtn_pressed";

    WindowGuildManage _parent = null!;

    public int guildRaidID { get; set; }

    public void Reset(WindowGuildManage parent, int raidID, string? text)
    {
        _parent = parent;
        guildRaidID = raidID;
        SetLabel("label_name", text);
        // Both looks carry their own label, and only one look is visible at a time.
        SetLabel("label_name_pressed", text);
        SetPressedBtn(false);
    }

    [PublicAPI] public bool IsPressedBtn() => GetVisible(PressedBtnUIKey);

    public void SetPressedBtn(bool isPressed)
    {
        SetVisible(PressedBtnUIKey, isPressed);
        SetVisible("raidTabBtn", !isPressed);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "raidTabBtn" && type == UIEventType.Click)
            _parent.OnCardRaidMenuSide(this);
    }
}
