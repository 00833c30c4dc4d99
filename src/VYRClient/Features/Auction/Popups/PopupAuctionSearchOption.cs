/*
 * Edits a filter that is kept as ten separate flags in the account's client settings, four for
 * ranks and six for steps. The static methods read and write those flags directly, while the open
 * popup works on a single rank and step. Refresh loads these two from the flags, clicks toggle
 * them and redraw the buttons, and only btn_ok writes them back and starts a new search. Closing
 * the popup in another way leaves the saved flags unchanged.
 */
namespace VYRClient;

/// <summary>Filters the auction's listings by reforge rank and step.</summary>
public class PopupAuctionSearchOption : UIPopup1
{
    /// <summary>
    /// The two counts must match the flags listed in the getters and in Store, and None must stay
    /// -1, the value LastIndexOf returns when no flag is set.
    /// </summary>
    const int REFORGE_COUNT = 4, REFORGE_ENCHANT_COUNT = 6, None = -1;

    /// <summary>The selected rank and step. Rank 0 means not reforged.</summary>
    int rank = None, step = None;

    /// <summary>
    /// Without an account each read gives a new object, so values written to it are not kept.
    /// </summary>
    static AccountConfigData.Client Saved => GameConfig.Account?.clientSave ?? new();

    public static List<bool> GetAuctionSearchOption_Reforge() =>
        [Saved.auctionSearchReforge0, Saved.auctionSearchReforge1, Saved.auctionSearchReforge2, Saved.auctionSearchReforge3];

    public static List<bool> GetAuctionSearchOption_ReforgeEnchant() =>
    [
        Saved.auctionSearchReforgeEnchant0, Saved.auctionSearchReforgeEnchant1, Saved.auctionSearchReforgeEnchant2,
        Saved.auctionSearchReforgeEnchant3, Saved.auctionSearchReforgeEnchant4, Saved.auctionSearchReforgeEnchant5,
    ];

    [PublicAPI]
    public static void SetAuctionSearchOption_Reforge(int index, bool isOn)
    {
        // Both getters build new lists, so the lambdas read the old values even while Store
        // overwrites the flags. For index 2, only flag 2 takes isOn and the other nine keep their
        // values.
        var ranks = GetAuctionSearchOption_Reforge();
        var steps = GetAuctionSearchOption_ReforgeEnchant();
        Store(isRankOn: each => each == index ? isOn : ranks[each], isStepOn: each => steps[each]);
    }

    [PublicAPI]
    public static void SetAuctionSearchOption_ReforgeEnchant(int index, bool isOn)
    {
        var ranks = GetAuctionSearchOption_Reforge();
        var steps = GetAuctionSearchOption_ReforgeEnchant();
        Store(isRankOn: each => ranks[each], isStepOn: each => each == index ? isOn : steps[each]);
    }

    /// <summary>Turns all options of the saved filter on or off.</summary>
    public static void InitOption(bool isOn) => Store(isRankOn: _ => isOn, isStepOn: _ => isOn);

    /// <summary>
    /// None equals no index, so an unselected rank or step clears all flags of its group.
    /// </summary>
    public void SaveOption() => Store(isRankOn: index => index == rank, isStepOn: index => index == step);

    /// <summary>Shows the saved filter.</summary>
    public override void Refresh()
    {
        // The popup can hold just one choice per group, so the highest set flag wins. After
        // InitOption(true) this gives rank 3 and step 5, and with no flags set it gives None.
        rank = GetAuctionSearchOption_Reforge().LastIndexOf(true);
        step = GetAuctionSearchOption_ReforgeEnchant().LastIndexOf(true);
        RefreshLooks();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (!type.IsClickWhileUnlocked())
            return;
        // Turns the last character into an index, so "btn_reforge_2" gives 2. For "btn_ok" the
        // result is meaningless but unused. The key must not be empty.
        var lastDigit = key[^1] - '0'; // only the buttons of the two filters have one
        if (key == "btn_ok")
            OnBtnOk();
        else if (key is "btn_cancel" or "btn_close")
            Hide();
        else if (key.StartsWith("btn_reforge_", StringComparison.Ordinal))
            ToggleRank(lastDigit);
        else if (key.StartsWith("btn_reforgeenchant_", StringComparison.Ordinal))
            ToggleStep(lastDigit);
        RefreshLooks();
    }

    static void Store(Predicate<int> isRankOn, Predicate<int> isStepOn)
    {
        // Reads the property once, so that all ten flags go to the same object.
        var saved = Saved;
        saved.auctionSearchReforge0 = isRankOn(0);
        saved.auctionSearchReforge1 = isRankOn(1);
        saved.auctionSearchReforge2 = isRankOn(2);
        saved.auctionSearchReforge3 = isRankOn(3);
        saved.auctionSearchReforgeEnchant0 = isStepOn(0);
        saved.auctionSearchReforgeEnchant1 = isStepOn(1);
        saved.auctionSearchReforgeEnchant2 = isStepOn(2);
        saved.auctionSearchReforgeEnchant3 = isStepOn(3);
        saved.auctionSearchReforgeEnchant4 = isStepOn(4);
        saved.auctionSearchReforgeEnchant5 = isStepOn(5);
    }

    void ToggleRank(int index)
    {
        // A second click on the selected rank clears it: with rank 2, clicking 2 gives None and
        // clicking 3 gives 3.
        rank = index == rank ? None : index;
        // Clears the reforge step, because rank 0 is "Not reforged", which has none.
        if (rank == 0)
            step = None;
    }

    void ToggleStep(int index)
    {
        step = index == step ? None : index;
        // Clears rank 0 if a reforge step is selected, because rank 0 is "Not reforged" and has no steps.
        if (rank == 0 && step != None)
            rank = None;
    }

    /// <summary>Saves the filter, and requests the first page of matching listings.</summary>
    void OnBtnOk()
    {
        SaveOption();
        if (UIManager.Find<WindowAuction>() is { } window)
        {
            // Goes back to page 1 before the request, because a page number reached under the old
            // filter may not exist under the new one.
            window.requestDetailPageIndex = 1;
            window.OnBtnRefresh_SearchComplete(isTimeCheck: false);
        }
        Hide();
    }

    void RefreshLooks()
    {
        SetBtnReforge();
        SetBtnReforgeEnchant();
    }

    void SetBtnReforge()
    {
        for (var index = 0; index < REFORGE_COUNT; index++)
        {
            // Each option has two buttons, one per look, and exactly one is visible. Both names
            // start with the prefix that OnUIEvent tests and end in the index, so a click on
            // either toggles the option.
            SetVisible($"btn_reforge_check_{index}", index == rank);
            SetVisible($"btn_reforge_nonecheck_{index}", index != rank);
        }
    }

    void SetBtnReforgeEnchant()
    {
        for (var index = 0; index < REFORGE_ENCHANT_COUNT; index++)
        {
            SetVisible($"btn_reforgeenchant_{index}", index == step);
            SetVisible($"btn_reforgeenchant_nonecheck_{index}", index != step);
        }
    }
}
