using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A condition for moving to another server group, and whether it is met.</summary>
public class CardServerCondition : UICard
{
    /// <summary>Parts of the localization keys, indexed by <see cref="eMigrationCondition"/>.</summary>
    static readonly string[] Names = ["guild", "exchange", "mail", "weapon", "armour", "accessory", "restorationitem", "unabletomoveitem"];

    eMigrationCondition condition;
    bool isOK;

    public static CardServerCondition? CreateCard(SceneObject parent) => CardGrid.Create<CardServerCondition>(parent);
    public static string GetConditionTitle(eMigrationCondition condition) => Localization.Get($"UI_Serverrelocation_{Names[(int)condition]}")!;

    public static string GetConditionDescription(eMigrationCondition condition, bool isOK) =>
        Localization.Get($"UI_Serverrelocation_{Names[(int)condition]}_{(isOK ? "success" : "faile")}")!;

    public void SetData(eMigrationCondition shown, bool isMet)
    {
        condition = shown;
        isOK = isMet;
        SetLabel("lbl_Title", GetConditionTitle(condition));
        SetLabel("lbl_desc_ok", GetConditionDescription(condition, isOK: true));
        SetLabel("lbl_desc_not_ok", GetConditionDescription(condition, isOK: false));
    }

    public void OnServerSelected(bool isSelected, eServerCustomConfig mine, eServerCustomConfig target)
    {
        var isIgnored = condition == eMigrationCondition.UnableMoveItem && !PopupBmShopServerChange.ShouldApplyCondition_UnableMoveItem(condition, mine, target);
        var isMet = isOK || isIgnored;
        SetVisible("obj_not_ready", !isSelected);
        SetVisible("obj_on", isSelected && isMet);
        SetVisible("obj_off", isSelected && !isMet);
    }
}
