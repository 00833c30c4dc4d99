using System.Globalization;
using VYRShareLib;

namespace VYRClient;

// Splits the account's characters into pages of four, and stores the selected character.
public partial class LobbyManager
{
    public const int SLOT_COUNT_PER_PAGE = 4;

    UserCharacter? _selectedCharacterInfo;

    /// <summary>Index of the current page, from 0.</summary>
    public int CurrentPage { get; private set; }
    public List<UserCharacter> CurrentPageCharacterList { get; private set; } = [];

    static int LastPage => (AccountInfo.Instance.MyCharacterCount - 1) / SLOT_COUNT_PER_PAGE;

    /// <summary>Compares two characters for sorting by level, highest first. Characters that need a new name come last.</summary>
    public static int CompareUserCharacter(UserCharacter a, UserCharacter b)
    {
        var byName = a.NeedsName().CompareTo(b.NeedsName());
        if (byName != 0)
            return byName;
        var byLevel = b.level.CompareTo(a.level);
        if (byLevel != 0)
            return byLevel;
        var byClass = a.characterId.CompareTo(b.characterId);
        return byClass != 0 ? byClass : string.Compare(a.name, b.name, CultureInfo.CurrentCulture, CompareOptions.None);
    }

    static List<UserCharacter> GetAllCharacterList() => AccountInfo.Instance.GetMyCharacterList_CustomSort(CompareUserCharacter);

    public List<UserCharacter> GetLobbyCharacterList() => CurrentPageCharacterList;
    [PublicAPI] public List<UserCharacter> GetCurrentPageCharacterList() => CurrentPageCharacterList;
    public UserCharacter? GetSelectedCharacter() => _selectedCharacterInfo;
    public bool IsShownCharacterInCurrentPage(long id) => CurrentPageCharacterList.Exists(character => character.id == id);

    /// <summary>Returns an empty text, as the lobby shows no guilds.</summary>
    public string GetGuildName(long id) => "";

    public void ChangePageNext() => ChangePage(CurrentPage + 1);
    public void ChangePagePre() => ChangePage(CurrentPage - 1);

    public void ChangePage(int page)
    {
        CurrentPage = Math.Clamp(page, 0, LastPage);
        ShowPageCharacters(CurrentPage);
        // Must run before the window is updated, because the window reads CurrentPageCharacterList.
        SetCurrentPageCharacterList();
        _windowLobby.ShowWindowSelectMyChar();
        _windowLobby.NotifyPageChanged(CurrentPage, LastPage + 1);
    }

    void SetCurrentPageCharacterList() =>
        CurrentPageCharacterList = [.. GetAllCharacterList().Skip(CurrentPage * SLOT_COUNT_PER_PAGE).Take(SLOT_COUNT_PER_PAGE)];

    /// <param name="slotIndex">number of the slot, starting at 1; an empty slot selects no character</param>
    public void CallbackSelectUnit(int slotIndex)
    {
        _selectedCharacterInfo = CurrentPageCharacterList.ElementAtOrDefault(slotIndex - 1);
        AccountInfo.Instance.charGuId = _selectedCharacterInfo?.id ?? 0;
        _windowLobby.NotifyChangedSelectedCharacter();
        SetSelectMyCharacter(_selectedCharacterInfo);
        ShowPlatformBanner();
    }

    static int GetSelectedCharacterIndex()
    {
        var current = AccountInfo.Instance.GetCurrentCharaceter();
        return current is null ? -1 : GetAllCharacterList().FindIndex(character => character.id == current.id);
    }
}
