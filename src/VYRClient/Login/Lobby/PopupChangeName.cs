/*
 * Lets the player type a new name for the selected character and shows why a name is refused. A
 * click on the check button runs a local check first; a name that passes it goes through
 * LobbyManager to the server. LobbyManager hands an error reply back to
 * OnRecieveResultOfVeryfingCharacterName, which turns it into a message. SetLobbyManager must be
 * called after opening, because without a manager neither the request nor the close button does
 * anything.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Popup for renaming a character that needs a new name, for example after server groups were merged.</summary>
public class PopupChangeName : UIPopup3
{
    const string InputKey = "lbl_name_Input_bg", MessageKey = "lbl_pn_message";

    readonly Color color_Default = new(148 / 255f, 148 / 255f, 148 / 255f);
    LobbyManager? lobbyManager;

    /// <summary>New name that the server has accepted. Always empty, because the popup closes after a success.</summary>
    public string characterName { get; private set; } = "";

    public void SetLobbyManager(LobbyManager manager) => lobbyManager = manager;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        characterName = "";
        if (TryGetUIEventObject<InputField>(InputKey, out var input))
        {
            input.Value = "";
            input.Prompt = Localization.Get("UICharCreateInputName") ?? "";
        }
        SetLabelFromLocalize("lbl_pn_name_Input", "UICharCreateInputName");
        // Puts the instructions back into the label that failed attempts overwrite with their
        // error, so that no old error shows when the popup is enabled again.
        SetLabelFromLocalize(MessageKey, "UICharCreateInfo");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // Closing goes through LobbyManager, because it must also clear its own reference to this
        // popup.
        if (key == "btn_pn_check_name")
            CheckName();
        else if (key == "btn_pn_close" && lobbyManager != null)
            lobbyManager.CloseChangeNamePopup();
    }

    public void RequestVerifyCheckName(string name)
    {
        if (lobbyManager != null)
            lobbyManager.SendChangeName(name);
    }

    public void OnRecieveResultOfVeryfingCharacterName(SC_ChangeNameService recv)
    {
        switch (recv.result)
        {
            // Not reached at present: LobbyManager calls this method only after errors.
            case eCommonResult.Success:
                SetVarifiedCharacterName(Typed);
                break;
            // These four results share one message, so the player is not told which of them
            // occurred.
            case eCommonResult.DuplicatedCharacterNameForServerIntegration or eCommonResult.DuplicatedServiceChangeName or eCommonResult.SameNewName
                or eCommonResult.CharacterNameAlreadyExist:
                SetLabelFromLocalize(MessageKey, "UI_Serverrelocation_name_faile");
                break;
            case eCommonResult.InvalidCharacterNameForServerIntegration or eCommonResult.InvalidName:
                SetLabelFromLocalize(MessageKey, "UICharacterGenInvalidName1");
                break;
            default:
                // Looks up the message by the result's number. Without a table row or key, the
                // number itself is shown, so a result of 37 gives "Error Code : 37".
                var key = DataManager.Instance.GetPacketMsgTable((int)recv.result)?.LocalKey;
                SetLabel(MessageKey, string.IsNullOrEmpty(key) ? $"Error Code : {(int)recv.result}" : Localization.Get(key));
                break;
        }
    }

    public void SetVarifiedCharacterName(string name)
    {
        characterName = name;
        SetLabel("lbl_Name", name);
        SetLabelFromLocalize("lbl_NameMessage", "UI_Serverrelocation_name_success");
        SetLabelColor("lbl_NameMessage", color_Default);
    }

    protected override void OnInit() => IsCanBackBtn = true;

    /// <summary>
    /// Text of the input field, or an empty string if the field is missing.
    /// </summary>
    string Typed => TryGetUIEventObject<InputField>(InputKey, out var input) ? input.Value : "";

    void CheckName()
    {
        var name = Typed;
        // An empty result means that the name may be sent. Otherwise it is the finished text for
        // the label, not a localization key.
        var problem = CharacterNameChecker.CheckName(name);
        if (problem.Length == 0)
        {
            RequestVerifyCheckName(name);
            return;
        }
        SetLabel(MessageKey, problem);
        // Selects the field again, so that the player can correct the name.
        GetUIEventObjectMust<InputField>(InputKey).IsSelected = true;
    }
}
