/*
 * Keeps a filtered copy of the player's status effects in buffList and displays it through a
 * reusable grid. While the popup is enabled, the character's UpdateBuffEvent rebuilds the list,
 * and the grid then asks each card to load its entry by index. OnInit connects the cards to these
 * callbacks before any data is displayed.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the player's status effects that have an icon, with their remaining times.</summary>
public class PopUpHudBuff : UIVYRWidget
{
    readonly ZCCRef zccRef = new();
    readonly List<CharStatusEffect> buffList = [];
    UIReuseGrid gridReuse = null!;

    public void RefreshMyBuff()
    {
        buffList.Clear();
        // Without a character the list stays empty, and the label for an empty list appears.
        if (zccRef.Get() is { } own)
            CardBuff.CollectShown(own.GetCharacterAi(), buffList);
        SetVisible("lbl_empty", buffList.Count == 0);
        gridReuse.updateflag = true;
        gridReuse.UpdateAllCellData();
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            RefreshMyBuff();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Stores the character so that OnDisableUI unsubscribes from the same one, even if
        // ZonePlayer.OwnCharacter has changed by then.
        zccRef.Set(ZonePlayer.OwnCharacter);
        if (zccRef.Get() is { } own)
            own.UpdateBuffEvent += RefreshMyBuff;
    }

    public override void OnDisableUI()
    {
        if (zccRef.Get() is { } own)
            own.UpdateBuffEvent -= RefreshMyBuff;
        // The tooltip is a separate popup opened from a row, so it would otherwise stay on the
        // screen after this list closes.
        if (UIManager.Find<PopupHudBuffTooltip>() is { } tooltip)
            tooltip.Hide();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    protected override void OnDestroyed() => zccRef.Reset();

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        gridReuse.GetDataCount = GetCurrentDataCount;
        gridReuse.GridInit();
        // Creates one card per grid cell, not per effect; the cards are reused for whichever
        // indexes the grid requests.
        for (var i = 0; i < gridReuse.MaxCellList; i++)
        {
            var card = ListCardHudBuff.CreateListCardHudBuff(gridReuse.Object);
            card.EventSelect = OnSelectBuffCard;
            card.EventUpdateData = OnUpdateData;
            gridReuse.AddCard(card);
        }
    }

    static void OnSelectBuffCard(UICard card)
    {
        if (card is ListCardHudBuff { userStatusEffect: { } effect })
            // ranking: true keeps the tooltip within the edges of the screen.
            PopupHudBuffTooltip.ShowInfo(effect.statusEffectId, ranking: true, effect.randomValue);
    }

    int GetCurrentDataCount() => buffList.Count;

    /// <summary>
    /// An index beyond the list gives null, which the row accepts as no effect. With 3 effects,
    /// index 3 does so.
    /// </summary>
    void OnUpdateData(ListCardHudBuff card, int index) => card.userStatusEffect = buffList.ElementAtOrDefault(index);
}
