/*
 * Writes one name into two labels and lets SetSelect switch between the basic and the selected
 * look, so that switching needs no new text; a card starts unselected.
 */
using Engine;

namespace VYRClient;

/// <summary>A tab with the name of a category.</summary>
public abstract class CardAuctionCategory : UICard
{
    public void SetSelect(bool isSelect)
    {
        SetVisible("obj_basic", !isSelect);
        SetVisible("obj_select", isSelect);
    }

    protected override void OnInit() => SetSelect(false);

    protected void ShowName(string? textKey)
    {
        SetLabel("lbl_category_name", Localization.Get(textKey));
        SetLabel("lbl_category_name_s", Localization.Get(textKey));
    }
}
