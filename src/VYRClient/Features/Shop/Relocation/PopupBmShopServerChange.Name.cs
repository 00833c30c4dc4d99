using Engine;
using VYRShareLib;

namespace VYRClient;

// Lets the player choose the character's name on the selected server group.
public partial class PopupBmShopServerChange
{
    /// <summary>The name that the selected server group has accepted.</summary>
    string characterName = "";

    /// <summary>The name that was sent to be checked. The reply does not contain it.</summary>
    string askedName = "";

    /// <summary>Handles the back key: closes the name input if it is open, otherwise the whole popup.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        if (!GetVisible("obj_PopupName"))
        {
            base.OnStackBackBtn(ref isPopStack);
            return;
        }
        SetVisible("obj_PopupName", false);
        isPopStack = false;
    }

    InputField NameInput => GetUIEventObjectMust<InputField>("lbl_name_Input_bg");

    public void RequestVerifyCheckName(int serverGroupId, string name)
    {
        askedName = name;
        SetInputLock(true);
        ZonePacketHandler.SendMigrationNameCheck(serverGroupId, name, bmType, bmID);
    }

    public void OnRecieveResultOfVeryfingCharacterName(SC_MigrationNameCheck recv)
    {
        SetInputLock(false);
        switch (recv.result)
        {
            case eCommonResult.Success:
                SetName(askedName);
                SetVisible("obj_PopupName", false);
                break;
            case eCommonResult.MigrationCharNameExist or eCommonResult.CharacterNameAlreadyExist:
                SetLabelFromLocalize("lbl_pn_message", "UI_Serverrelocation_name_faile");
                break;
            case eCommonResult.InvalidName:
                SetLabelFromLocalize("lbl_pn_message", "UICharacterGenInvalidName1");
                break;
            default:
                PacketMsgHandler.ShowMsg(recv);
                break;
        }
    }

    void SetName(string name)
    {
        characterName = name;
        var hasServer = GetCurrentSelectedServerInfo() is not null;
        var hasName = name.Length > 0;
        var isMissing = hasServer && !hasName;
        SetLabel("lbl_Name", isMissing ? Localization.Get("UI_Serverrelocation_name_input") : name);
        var message = (hasServer, hasName) switch
        {
            (_, true) => "UI_Serverrelocation_name_success",
            (true, false) => "UI_Serverrelocation_name_not_input",
            (false, false) => "UI_Serverrelocation_character_default",
        };
        SetLabelColor("lbl_NameMessage", message, isMissing ? color_Disable : color_Default, localize: true);
        SetLabelFromLocalize("lbl_ChangeName_Button", hasName ? "UI_Serverrelocation_name_button_ch" : "UI_Serverrelocation_name_button");
        SetVisible("spr_OK_off", !CanMigrateServer());
    }

    void OpenNameInput()
    {
        if (GetCurrentSelectedServerInfo() is null)
            return;
        SetVisible("obj_PopupName", true);
        NameInput.Value = "";
        SetLabelFromLocalize("lbl_pn_message", "UICharCreateInfo");
    }

    void CheckName()
    {
        if (IsInputLocked)
            return;
        if (CharacterNameChecker.CheckName(NameInput.Value) is { Length: > 0 } fault)
        {
            SetLabel("lbl_pn_message", fault);
            // Selects the field again, so that the player can correct the name.
            NameInput.IsSelected = true;
            return;
        }
        RequestVerifyCheckName(currentSelectedServerID, NameInput.Value);
    }
}
