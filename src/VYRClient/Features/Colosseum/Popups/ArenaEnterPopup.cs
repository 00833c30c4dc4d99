using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of the popups to enter an arena, with its picture, rules and rewards.</summary>
public abstract class ArenaEnterPopup : UIPopup1
{
    public void SetEnableEnterButton(bool canEnter) => UIUtil.SetButtonVisualState(GetUIEventObjectMust<Button>("btn_enter"), canEnter);
    public static void OnBtnHelp() => WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), eWebGuideType.Colosseum);

    public void Close() => Hide();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Closes the popup without checking the event type, because these buttons raise only clicks and double clicks.
        if (key is "btn_close" or "btn_enter")
            Close();
        if (key == "btn_enter")
            CheckShowEnterancePopup();
        else if (key == "btn_help")
            OnBtnHelp();
    }

    protected override void OnInit() => SetEnableEnterButton(false);

    /// <summary>Asks the player to confirm the entry, or shows why it is not allowed.</summary>
    protected abstract void CheckShowEnterancePopup();

    protected void ShowArena(int zoneId)
    {
        if (DataManager.Instance.loaderColosseumData.GetColosseumData(zoneId) is not { } arena)
            return;
        SetDungeonTexture(arena.colosseumTexture);
        SetRewardItems(arena);
        SetArenaInfoText(arena);
    }

    Grid GetItemsUIGrid() => GetUIEventObjectMust<Grid>("grid_items");
    void SetDungeonTexture(string? name) => this.SetPicture("tex_colo", UIName.PATH_COLOSSEUM, name);
    void SetRewardItems(ColosseumData arena) => ItemSlots.ShowRewards(GetItemsUIGrid(), arena.rewardItemDs, arena.rewardItemCount);

    void SetArenaInfoText(ColosseumData arena)
    {
        SetLabel("lbl_arena_name", Localization.Get(arena.name));
        SetLabel("lba_arean_info", Localization.Get(arena.desc));
        SetLabel("lbl_arena_entry_restrictions", Localization.Get(arena.infodesc));
    }
}
