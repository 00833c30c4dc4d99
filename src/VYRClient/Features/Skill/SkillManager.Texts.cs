using Engine;
using VYRShareLib;

namespace VYRClient;

// Texts about skills: slot names, errors, questions and descriptions.
public partial class SkillManager
{
    [PublicAPI]
    public static string GetSkillTypeToString(eSkillSlot skillSlot) => skillSlot switch
    {
        eSkillSlot.Attack => Localization.Get("UISkillAttack")!,
        eSkillSlot.Defense => Localization.Get("UISkillDefense")!,
        eSkillSlot.Special => Localization.Get("UISkillSpecial")!,
        eSkillSlot.Ultimate => Localization.Get("UISkillFinal")!,
        eSkillSlot.Awaken => Localization.Get("UISkilleAwaken")!,
        _ => "",
    };

    /// <summary>Returns the text that explains why a skill cannot be learned, or cannot be raised to <paramref name="skillLevel"/>.</summary>
    /// <param name="sPoint">item id of the missing skill book; only used for Item_Lack</param>
    public static string GetErrMsg(eSkillGainErrType errType, int skillLevel, int sPoint) => (errType, skillLevel > 1) switch
    {
        (eSkillGainErrType.SP_Lack, false) => Localization.Get("UISkillInsufficientSP")!,
        (eSkillGainErrType.SP_Lack, true) => Localization.Get("UISkillInsufficientSPforLevelUp")!,
        (eSkillGainErrType.Level_Lack, false) => Localization.Get("UISkillInsufficientLevelforSkillAquire")!,
        (eSkillGainErrType.Level_Lack, true) => Localization.Get("UISkillInsufficientLevelforLevelUp")!,
        (eSkillGainErrType.Item_Lack, false) => Localization.Format("UISKillNoSkillItem", ItemName(sPoint)),
        (eSkillGainErrType.Item_Lack, true) => Localization.Format("UISkillNoitemforLevelup", ItemName(sPoint)),
        (eSkillGainErrType.NoMore, _) => Localization.Get("UISkillMsgLevelUpMax")!,
        (eSkillGainErrType.AutoGain, _) => Localization.Get("UISkillMsgAutoAcquireSkill")!,
        _ => "",
    };

    /// <summary>Returns the text of the confirmation dialog for learning or raising a skill.</summary>
    /// <param name="sPoint">the cost in skill points, or the item id of the skill book</param>
    public static string GetLevelUpMessage(eSkillUnlockType skillUnlockType, int skillLevel, int sPoint) => (skillUnlockType, skillLevel > 1) switch
    {
        (eSkillUnlockType.Item, false) => Localization.Format("UISKillAcquireConfirmwithItem", ItemName(sPoint)),
        (eSkillUnlockType.Item, true) => Localization.Format("UISkillLevelupwithItemConfirmation", ItemName(sPoint)),
        (eSkillUnlockType.SP, false) => Localization.Format("UISkillAquirebySpendingSP", sPoint),
        (eSkillUnlockType.SP, true) => Localization.Format("UISkillLevelupwithSPConfirmation", sPoint),
        (_, false) => Localization.Get("UISKillAcquireConfirm")!,
        (_, true) => Localization.Get("UISkillLevelupConfirmation")!,
    };

    /// <summary>Returns the description of an item's skill; empty for other skills.</summary>
    public static string GetSkillUnitDesc(int itemSkill)
    {
        var unit = DataManager.Instance.GetSkillUnitData(itemSkill);
        if (unit is null)
            return "";
        var occasion = unit.funcType switch
        {
            eSkillFuncType.ItemOnAttack => "UI_ItemSkill_Type_Attack",
            eSkillFuncType.ItemOnHit => "UI_ItemSkill_Type_Hit",
            eSkillFuncType.ItemOnEquip => "UI_ItemSkill_Type_Equip",
            _ => null,
        };
        if (occasion is null)
            return "";
        // Gets the effect of the skill unit whose id is funcParam2. funcParam is a percentage.
        var effect = unit.funcParam2 == 0 ? null : DataManager.Instance.GetSkillUnitData(unit.funcParam2)?.statusEffect;
        return Localization.Get(occasion) + "\n" + Localization.Format("UI_ItemSkill_Name", Localization.Get(effect?.desc) ?? "", unit.funcParam);
    }

    static string ItemName(int itemId) => Localization.Get(DataManager.Instance.GetItemData(itemId)?.itemName) ?? "";
}
