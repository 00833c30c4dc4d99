/*
 * Shows one stat rune in either an owned or a disabled look. The caller sets statRune for an owned
 * rune, or statRuneData alone for one the player lacks, and then calls Refresh, because the
 * setters do not redraw. Selection is separate and changes just the frame.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A stat rune in the list, grey if the player does not have it.</summary>
public class CardStatRune : UICard
{
    public StatRuneData? statRuneData { get; set; }

    /// <summary>The player's rune; null if not owned. Setting a rune also updates <see cref="statRuneData"/>.</summary>
    public StatRune? statRune
    {
        get;
        set
        {
            field = value;
            // A null rune leaves statRuneData as it is, so a rune that is not owned can still show
            // its name and icon.
            if (value is not null)
                statRuneData = DataManager.Instance.loaderStatRune.GetStatRuneData(value.statRuneGroupId, value.step);
        }
    }

    public static CardStatRune CreateCard(SceneObject parent) => CardGrid.Show<CardStatRune>(parent);

    public void SetSelect(bool isSelected) => SetVisible("spr_select", isSelected);

    public override void Refresh()
    {
        // A rune with group id 0 counts as not owned, like null.
        var isOwned = statRune is { statRuneGroupId: not 0 };
        SetVisible("obj_on", isOwned);
        SetVisible("obj_disable", !isOwned);
        // The owned or disabled look is already switched here; without table data the texts and
        // icons stay unchanged.
        if (statRuneData is not { } row || DataManager.Instance.GetItemData(row.useItemId) is not { } item)
            return;
        var name = ItemUtil.GetItemName(item);
        var level = $"Lv.{row.level}";
        var maxLevel = $"/{DataManager.Instance.loaderStatRune.GetMaxLevel(row.groupId, row.statId)}";
        SetLabel("lbl_name_disable", name);
        // Rare 0 and higher grades have separate labels, and the matching group is made visible
        // below.
        SetLabel(row.rare == 0 ? "lbl_name_on" : "lbl_name_on_rune1", name);
        SetLabel(row.rare == 0 ? "lbl_curLevel_on" : "lbl_curLevel_on_rune1", level);
        SetLabel(row.rare == 0 ? "lbl_maxLevel_on" : "lbl_maxLevel_on_rune1", maxLevel);
        SetTexture("tex_icon_on", ItemUtil.GetIconPath(item));
        SetTexture("tex_icon_disable", ItemUtil.GetIconPath(item));
        SetVisible("obj_on_rune0", row.rare == 0);
        SetVisible("obj_on_rune1", row.rare > 0);
    }
}
