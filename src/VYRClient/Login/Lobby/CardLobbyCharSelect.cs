using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lobby card that shows a character, or the button to create one.</summary>
public class CardLobbyCharSelect : UICard
{
    const int MostCharactersWithCreateButton = 5;
    const int DeleteWaitMinutes = 10080;
    const int Minute = 60, Hour = 3600, Day = 86400;

    int _uiSlotIndex;
    Action<int>? _selectChar;
    Action? _createChar, _deleteCancel;
    UserCharacter? _userChar;
    Coroutine? deleteTime;

    /// <param name="onDeleteChar">not used, because the window has the delete button</param>
    public static CardLobbyCharSelect? CreateCard(SceneObject parent, int uislot, Action<int> onSelectMyChar,
        Action onCreateChar, Action? onDeleteChar = null, Action? onDeleteCancel = null)
    {
        var card = CardGrid.Create<CardLobbyCharSelect>(parent);
        if (card == null)
            return null;
        card._uiSlotIndex = uislot;
        card._selectChar = onSelectMyChar;
        card._createChar = onCreateChar;
        card._deleteCancel = onDeleteCancel;
        return card;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_select_character_on" or "btn_select_character_off" or "btn_select_figure": _selectChar?.Invoke(_uiSlotIndex); break;
            case "btn_create_character": _createChar?.Invoke(); break;
            case "btn_deleting_restore": _deleteCancel?.Invoke(); break;
        }
    }

    /// <summary>Shows the buttons for a selected, unselected or empty slot.</summary>
    /// <returns>false for an empty slot</returns>
    public bool SetUserCharacterInfo(bool select)
    {
        var isTaken = _userChar is not null;
        SetVisible("btn_create_character", !isTaken && AccountInfo.Instance.MyCharacterCount < MostCharactersWithCreateButton);
        SetVisible("btn_select_character_on", isTaken && select);
        SetVisible("btn_select_character_off", isTaken && !select);
        return isTaken;
    }

    /// <param name="guildName">not used</param>
    public void SetCharData(UserCharacter? userChar, string guildName, bool select)
    {
        // Sets _userChar first, because SetUserCharacterInfo reads it.
        _userChar = userChar;
        SetUserCharacterInfo(select);
        if (userChar is null)
        {
            SetDeletingLabel(false);
            return;
        }
        ShowClass(userChar.characterId);
        SetBoth("lbl_level_", userChar.level.ToString(CultureInfo.InvariantCulture));
        SetBoth("lbl_charactername_", userChar.name ?? "");
        ShowPlace();
        SetDeletingLabel(userChar.state == (short)eCharState.DeleteWait);
        if (select)
            _selectChar?.Invoke(_uiSlotIndex);
    }

    /// <summary>Shows the name of the character's last zone.</summary>
    public void ShowPlace()
    {
        if (_userChar is { } who)
            SetBoth("lbl_char_last_zone_", Localization.Get(DataManager.Instance.GetZoneSettingData(who.lastZoneId)?.zoneNameKey ?? "UIsystemMsgStartLine") ?? "");
    }

    public void SetDeletingLabel(bool enable)
    {
        SetVisible("obj_deleting", enable);
        SetVisible("obj_deleting2", enable);
        TimeReflesh(enable);
    }

    public void TimeReflesh(bool enable)
    {
        // Stops the countdown of an earlier call.
        deleteTime?.Stop();
        SetLabel("obj_deleting_deleteTime", "");
        SetLabel("obj_deleting_deleteTime2", "");
        var isDeletionRequested = enable && _userChar!.deleteTime != default;
        deleteTime = isDeletionRequested ? StartCoroutine(CoTimeReflesh(_userChar!)) : null;
    }

    /// <summary>Returns the text for the time until the character is deleted.</summary>
    public static string RemainText(int seconds) => seconds switch
    {
        > Day => Localization.Format("UI_CharDel_Time", seconds / Day, seconds / Hour % 24),
        > Hour => $"{seconds / Hour}:{seconds / Minute % 60}:{seconds % 60}",
        > Minute => $"{seconds / Hour}:{seconds / Minute % 60}", // hours and minutes, such as 0:59
        _ => seconds.ToString(CultureInfo.InvariantCulture),
    };

    IEnumerator CoTimeReflesh(UserCharacter character)
    {
        while (true)
        {
            var span = GameManager.Instance.GetRemainClientTimeSpan(character.deleteTime, TimeSpan.FromMinutes(DeleteWaitMinutes));
            var text = RemainText((int)span.TotalSeconds);
            SetLabel("obj_deleting_deleteTime", text);
            SetLabel("obj_deleting_deleteTime2", text);
            // Ends the countdown when the deletion is due. The code after the loop then requests it.
            if (span <= TimeSpan.Zero)
                break;
            yield return Waiters.Seconds(1);
        }
        deleteTime = null; // the countdown has ended
        if (VYRExtensions.GetComponentsInScene<LobbyPacketHandler>() is [var handler, ..])
            handler.SendDueDelete(character.id, character.name ?? "");
    }

    void ShowClass(int characterId)
    {
        var own = CharacterUtil.GetCharacterClassType(characterId);
        foreach (var row in DataManager.Instance.GetCharacterStatDataList())
        {
            var shown = row.Base?.characterClass ?? eCharacterClassType.None;
            if (shown == eCharacterClassType.None)
                continue;
            // Shows only the labels of the character's own class, one each for the selected and unselected state.
            SetVisible("lbl_characterclass_on_" + (int)shown, shown == own);
            SetVisible("lbl_characterclass_off_" + (int)shown, shown == own);
        }
    }

    /// <summary>Sets the labels for the selected and the unselected state.</summary>
    void SetBoth(string key, string text)
    {
        SetLabel(key + "on", text);
        SetLabel(key + "off", text);
    }
}
