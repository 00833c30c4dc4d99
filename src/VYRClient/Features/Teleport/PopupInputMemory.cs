using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks for the name of a new or saved position.</summary>
public class PopupInputMemory : UIPopup2
{
    public const string BtnCancelUIEventKey = "btn_cancel", BtnOkUIEventKey = "btn_ok";
    const int MaxCharacters = 16;

    InputField obj_input = null!;
    int _slotId;

    // Initial text of the input field. Unlike typed names, it may contain special characters.
    string proposed = "";

    public int zoneId { get; set; }

    public int slotId
    {
        get => _slotId;
        set
        {
            _slotId = value;
            SetLabelFromLocalize("lbl_title", IsSaved ? "UI_RememberMap_Popup_Msg2" : "UI_FreeTeleport_Msg");
        }
    }

    bool IsSaved => FreeTeleportManager.Instance.IsInTeleport((byte)slotId);

    /// <summary>Asks for a name for the player's current position, or closes the popup if it is open.</summary>
    public static void Toggle(int slotId)
    {
        if (UIManager.Shown<PopupInputMemory>() is { } open)
        {
            open.OnBtnClose();
        }
        else if (UIManager.Open<PopupInputMemory>() is { } popup)
        {
            popup.slotId = slotId;
            popup.zoneId = SceneLoader.Instance.enterZoneId;
            popup.SetText(popup.GetSaveName());
        }
    }

    public void SetText(string text)
    {
        proposed = Truncate(text);
        obj_input.Value = proposed;
    }

    /// <summary>Returns an unused name, built from the names of the player's zone and area.</summary>
    public string GetSaveName()
    {
        if (DataManager.Instance.GetZoneSettingData(zoneId) is not { } zone)
            return "";
        // Adds a space to the zone's name, because the area's name or a number may follow.
        var stem = Localization.Get(zone.zoneNameKey) + " ";
        if (ZonePlayer.OwnCharacter is { } hero && zone.GetAreaSettingDataByPosition(hero.GetCharacterAi().position) is { } area && area.areaNameKey != zone.zoneNameKey)
            stem += Localization.Get(area.areaNameKey) + " ";
        var name = Truncate(stem);
        for (var n = 1; IsTaken(name); n++)
            name = Truncate(stem, MaxCharacters - $"{n}".Length) + n;
        return name;
    }

    public override void OnDisableUI() => zoneId = 0;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == BtnOkUIEventKey)
            OnBtnOk();
        else if (key is BtnCancelUIEventKey or "btn_close")
            OnBtnClose();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        obj_input = GetUIEventObjectMust<InputField>("obj_input");
        obj_input.CharacterLimit = MaxCharacters;
        // Lets typing replace the initial name, which may already fill the whole field.
        obj_input.SelectsText = true;
    }

    static string Truncate(string text, int length = MaxCharacters) => text.Length > length ? text[..length] : text;

    /// <summary>Whether a saved position has this name. Spaces at the end are ignored, because nobody sees them.</summary>
    static bool IsTaken(string name) =>
        FreeTeleportManager.Instance.GetFreeTeleportList().Exists(spot => spot.teleportName?.TrimEnd() == name.TrimEnd());

    bool CheckText(string text, out string? errMsg)
    {
        errMsg = null;
        if (text.Length == 0)
            errMsg = Localization.Get("UI_RememberMap_Popup_Msg3");
        else if (text != proposed && CharacterNameChecker.HasSpecialKey_Text(text))
            errMsg = Localization.Get("UI_RememberMap_Popup_Msg4");
        // Rejects a single English or Korean letter or digit without a message.
        var isLetterOrDigit = text.Length == 1 && TextParser.GetStringType(text) != eStringType.None;
        return errMsg is null && !isLetterOrDigit;
    }

    void OnBtnOk()
    {
        if (slotId == 0)
            return;
        var text = obj_input.Value;
        var isNameValid = CheckText(text, out var refusal);
        if (!isNameValid || (!IsSaved && !FreeTeleportManager.Instance.IsCanRegistTeleport(out refusal)))
        {
            Toast.Show(refusal);
            // Selects the field again if the name is the problem. If it is the position, the keys must move the hero.
            obj_input.IsSelected = !isNameValid;
            return;
        }
        if (IsSaved)
            ZonePacketHandler.FreeTeleportRename(slotId, text);
        else
            ZonePacketHandler.FreeTeleportSave(slotId, text);
        OnBtnClose();
    }

    void OnBtnClose() => UIManager.Instance.DeleteUI(ID);
}
