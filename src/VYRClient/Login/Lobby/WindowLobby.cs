/*
 * Presents the lobby's character selection and passes the player's choices on to LobbyManager,
 * which holds the selection and sends the requests. OnInit creates the cards, and SetLobbyManager
 * must follow before the pages are filled or clicks have an effect. ShowWindowSelectMyChar fills
 * the cards, while NotifyPageChanged sets up the page controls and then the buttons for the
 * selected character. Those buttons depend on ShownSelection, so a character selected on another
 * page counts as no selection here. Deleting, recovering and creating a character ask for
 * confirmation first.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the account's characters on pages of cards, and the buttons for the selected one.</summary>
public class WindowLobby : UIWindow
{
    /// <summary>
    /// From this level on, deletion also requires typing the name: a level 9 character needs just
    /// the confirmation, a level 10 character both steps.
    /// </summary>
    const int LevelThatAsksForTheName = 10;
    const float PageDotWidth = 40;
    const string keyCharacterContainer = "card_lobby_char_select";

    /// <summary>
    /// Index 0 holds the card of slot 1. The entries are null until OnInit has run.
    /// </summary>
    readonly CardLobbyCharSelect[] _cardLobbyCharacterSelect = new CardLobbyCharSelect[LobbyManager.SLOT_COUNT_PER_PAGE];
    LobbyManager? _lobbyManager;

    public void SetLobbyManager(LobbyManager lobbyManager) => _lobbyManager = lobbyManager;

    protected override void OnInit()
    {
        isCanBackBtn = false;
        IsPlayOpenSound = false;
        // The back button stays hidden until LobbyManager calls ShowBackButton, after it has
        // requested the characters' equipment.
        Hide("btn_selectzone", "btn_oldselectzone", "btn_typingzone", "lbl_typingzone", "obj_typingzone", "btn_movie", "btn_Select_Back");
        for (var i = 0; i < _cardLobbyCharacterSelect.Length; i++)
        {
            var place = GetUIEventObject(keyCharacterContainer + i)!;
            // The container keys count from 0 but the slot numbers from 1, so container 0 gets the
            // card of slot 1. The two callbacks handle selecting a character and starting to
            // create one.
            var card = CardLobbyCharSelect.CreateCard(place.Object, i + 1, EventSelectMyCharacter, EventCreateCharacterStart)!;
            card.Object.Name = "CardLobbyCarSelect" + (i + 1);
            _cardLobbyCharacterSelect[i] = card;
        }
        Hide("btn_character_recover", "btn_character_delete");
    }

    /// <summary>Updates the zone names on the cards, because the language may have changed.</summary>
    public override void Refresh()
    {
        foreach (var card in _cardLobbyCharacterSelect)
        {
            if (card != null)
                card.ShowPlace();
        }
    }

    public void ShowBackButton(bool enable) => SetVisible("btn_Select_Back", enable);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Ignores clicks until the manager is set, since the handlers below use it without
        // checking for null.
        if (type != UIEventType.Click || _lobbyManager == null)
            return;
        switch (key)
        {
            case "btn_start": _lobbyManager.SendStartGame(); break;
            case "btn_character_delete": EventDeleteCharacter(); break;
            case "btn_character_recover": EventRecoverCharacter(); break;
            case "btn_pre_page": PrePage(); break;
            case "btn_next_page": NextPage(); break;
            case "btn_change_name": _lobbyManager.OpenChangeNamePopup(); break;
            case "btn_Select_Back": SystemManager.RestartApp(); break;
        }
    }

    public void PrePage() => _lobbyManager!.ChangePagePre();
    public void NextPage() => _lobbyManager!.ChangePageNext();
    public void ChangeCurrentPage(int pageno) => _lobbyManager!.ChangePage(pageno);
    [PublicAPI] public List<UserCharacter> GetLobbyCharacterList() => _lobbyManager!.GetLobbyCharacterList();

    public void EventDeleteCharacter()
    {
        // Keeps the character from the moment of the question, so that a later change of the
        // selection cannot redirect the deletion. Without a selection, the name prompt still
        // appears, but no input can match and nothing is sent.
        var character = _lobbyManager!.GetSelectedCharacter();
        ConfirmDialog.Ask("UIConfirm", Localization.Format("UILobbyMsgDeleteCharacterPopup", character?.name), () =>
        {
            if (character is null || character.level >= LevelThatAsksForTheName)
                DeleteCheckName(character);
            else
                _lobbyManager.SendDeleteCharacter(character);
        });
    }

    /// <summary>Requests the deletion only if the player types the character's name.</summary>
    void DeleteCheckName(UserCharacter? character) => PopUpInputSmallBox.Show(Localization.Get("UICharDel")!, Localization.Get("UICharDelInfo")!, "", (text, result) =>
    {
        if (result != PopUpInputBoxOkCancel.ePopupResult.Ok)
            return;
        // Removes spaces and line breaks that slipped into the input, so "An na" matches a
        // character called "Anna". Upper and lower case must still agree.
        var typed = text.Replace(" ", "").Replace("\n", "").Replace("\r", "");
        if (character is not null && character.name == typed)
            _lobbyManager!.SendDeleteCharacter(character);
        else
            PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UICharNameInputFail"), PopUpMessageBox.ePopupType.Ok);
    });

    public void EventRecoverCharacter()
    {
        // Reads the selection before asking, so the answer applies to the character selected at
        // that time. If it is null, LobbyManager sends nothing.
        var character = _lobbyManager!.GetSelectedCharacter();
        Ask("UIConfirm", "UI_CharRestore_Popup_Msg", "UIConfirm", "UICancel", () => _lobbyManager.SendRecoverCharacter(character));
    }

    public void EventCreateCharacterStart() => Ask("UI_CharCreat_Popup_Title", "UI_CharCreat_Popup_Msg", "UI_CharCreat_Popup_Accept", "UI_CharCreat_Popup_Cancel",
        static () => SceneLoader.Instance.LoadScene(eSceneType.LobbyCreate, zoneId: 0));

    /// <summary>Shows the characters of the current page on the cards.</summary>
    public void ShowWindowSelectMyChar()
    {
        var charactersOfPage = _lobbyManager!.GetLobbyCharacterList();
        // The current character may be on another page. Then no card matches it, and SetCharData
        // leaves the cards unselected.
        var current = AccountInfo.Instance.GetCurrentCharaceter();
        for (var i = 0; i < _cardLobbyCharacterSelect.Length; i++)
        {
            _cardLobbyCharacterSelect[i].Show();
            // Slots beyond the page's characters are cleared, or they would keep the characters of
            // the page shown before. With two characters, the cards from index 2 on get null.
            if (i >= charactersOfPage.Count)
            {
                _cardLobbyCharacterSelect[i].SetCharData(userChar: null, guildName: "", select: false);
                continue;
            }
            var character = charactersOfPage[i];
            var isCurrent = character == current;
            _cardLobbyCharacterSelect[i].SetCharData(character, _lobbyManager.GetGuildName(character.id), isCurrent);
            if (isCurrent)
                SetSelectedCharacter(i + 1);
        }
    }

    /// <param name="slotIndex">number of the slot, starting at 1</param>
    public void EventSelectMyCharacter(int slotIndex)
    {
        // Informs the manager first and then marks the card. The buttons are not updated here but
        // in NotifyChangedSelectedCharacter.
        _lobbyManager!.CallbackSelectUnit(slotIndex);
        SetSelectedCharacter(slotIndex);
    }

    /// <summary>
    /// Marks one card and unmarks the others. Slots count from 1, so 2 marks the card at index 1; a
    /// number without a card, such as 0, unmarks them all.
    /// </summary>
    public void SetSelectedCharacter(int uiSlotIndex)
    {
        for (var i = 0; i < _cardLobbyCharacterSelect.Length; i++)
            _cardLobbyCharacterSelect[i].SetUserCharacterInfo(i == uiSlotIndex - 1);
    }

    public void NotifyPageChanged(int current_page_no, int total_page_no)
    {
        // Pages count from 0. Of three pages, page 0 hides the previous button, and page 2 hides
        // the next button because 2 + 1 equals the total. With a single page, all page controls
        // are hidden and the dots are left as they are.
        var hasPages = total_page_no != 1;
        if (hasPages)
            RefreshPageIndicators(current_page_no, total_page_no);
        SetVisible("obj_character_page_root", hasPages);
        SetVisible("grid_page_indicator", hasPages);
        SetVisible("btn_pre_page", hasPages && current_page_no != 0);
        SetVisible("btn_next_page", hasPages && current_page_no + 1 != total_page_no);
        // Turning the page can bring the selected character into view or out of it, so the buttons
        // must be checked again.
        NotifyChangedSelectedCharacter();
    }

    /// <summary>Shows the buttons that apply to this page's selected character.</summary>
    public void NotifyChangedSelectedCharacter()
    {
        // Shows or hides the start and rename buttons, and stores whether they are shown.
        var canStart = CheckToggle_GameStartButton();
        var canRename = CheckToggle_ChangeNameButton();
        // A selected character on this page gets either the start or the rename button, so the
        // disabled button appears when there is no such character.
        SetVisible("btn_start_disabled", !canStart && !canRename);
        // Uses Delete if this page has no selected character, because Delete hides both buttons below.
        var state = ShownSelection is { } character ? (eCharState)character.state : eCharState.Delete;
        // A living character can be deleted, and one waiting for deletion can be recovered. Other
        // states show neither button.
        SetVisible("btn_character_delete", state == eCharState.ALive);
        SetVisible("btn_character_recover", state == eCharState.DeleteWait);
    }

    /// <summary>Shows or hides the start button, and returns whether it is shown.</summary>
    public bool CheckToggle_GameStartButton() => ShowIf("btn_start", ShownSelection is { } character && !character.NeedsName());
    /// <summary>Shows or hides the rename button, and returns whether it is shown.</summary>
    public bool CheckToggle_ChangeNameButton() => ShowIf("btn_change_name", ShownSelection is { } character && character.NeedsName());

    public void RefreshPageIndicators(int current_page_no, int total_page_no)
    {
        var grid = GetUIEventObject<Grid>("grid_page_indicator")!;
        // Keeps the existing dots and adjusts just their number: going from five pages to three
        // deletes the last two.
        while (grid.Transform.ChildCount > total_page_no)
        {
            var dot = grid.Transform.Children[^1];
            // Removes the dot from the grid at once, because the loop reads ChildCount again.
            dot.SetParent(null);
            UIManager.Instance.DeleteUI(dot.Object.GetComponent<CardLobbyPageIndicator>()!.ID);
        }
        while (grid.Transform.ChildCount < total_page_no)
        {
            var dot = CardLobbyPageIndicator.CreateCard(grid.Object, this);
            // Without this exit, a dot that cannot be created would make the loop run forever,
            // because ChildCount would not grow.
            if (dot == null)
                break;
            dot.Show();
        }
        // Counts the dots that exist rather than the pages, since the loop above may have stopped
        // early. Existing dots are updated too, because the current page may have changed.
        for (var i = 0; i < grid.Transform.ChildCount; i++)
            grid.Transform.Children[i].Object.GetComponent<CardLobbyPageIndicator>()!.SetData(i, current_page_no);
        grid.Reposition();
        RefreshPageIndicatorBGSize(total_page_no);
    }

    public void RefreshPageIndicatorBGSize(int total_page_no)
    {
        var background = GetUIEventObject<Sprite>("spr_grid_page_bg");
        // Fits the background to the dots: three pages give a width of 120.
        if (background != null)
            background.Width = total_page_no * PageDotWidth;
    }

    UserCharacter? ShownSelection
    {
        get
        {
            if (_lobbyManager == null || _lobbyManager.GetSelectedCharacter() is not { } character)
                return null;
            // Hides a selection that is on another page, so that the player cannot start, rename
            // or delete a character that is out of sight.
            return _lobbyManager.IsShownCharacterInCurrentPage(character.id) ? character : null;
        }
    }

    bool ShowIf(string key, bool isShown)
    {
        SetVisible(key, isShown);
        return isShown;
    }

    void Hide(params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            SetVisible(key, false);
    }

    /// <summary>
    /// Looks up the text here, because ConfirmDialog.Ask takes it already localized, as
    /// EventDeleteCharacter also passes it. The title and the button captions are handed over as
    /// keys.
    /// </summary>
    static void Ask(string title, string text, string ok, string cancel, Action action) =>
        ConfirmDialog.Ask(title, Localization.Get(text), action, ok, cancel);
}
