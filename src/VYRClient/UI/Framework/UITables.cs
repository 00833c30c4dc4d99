using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Table data for the shared popups. Before the tables are loaded, returns null, 0 or an empty text, and does not filter insults.</summary>
public static class UITables
{
    static DataManager? Tables => DataManager.IsInstall ? DataManager.Instance : null;

    public static ConfigConstant? Constants => Tables?.loaderConstatant?.configConstant;

    public static ItemData? ItemData(int itemId) => Tables?.loaderItem?.GetItemData(itemId);

    /// <summary>Returns the template path of a character's or pet's model.</summary>
    public static string? ModelFile(int modelId)
    {
        if (Tables?.loaderModel is not { } models)
            return null;
        return models._modelDataDict?.GetValueOrDefault(modelId)?.ModelingFileName ?? models.GetModelPetData(modelId)?.ModelingFileName;
    }

    /// <summary>Replaces insults with asterisks.</summary>
    public static string ChatInsultsFilter(string text) => Tables?.loaderInsultsFilter?.ChatInsultsFilter(text) ?? text;

    /// <summary>Returns the address of a guide page; null if there is none.</summary>
    public static string? GuideURL(eWebGuideType type) => Tables?.loaderWebGuide?.GetGuideURL(type);

    /// <summary>Returns the description of a fountain's blessing.</summary>
    public static string FountainBlessing(bool isGold)
    {
        if (Tables?.loaderFountain?.configConstant is not { } constants)
            return "";
        var effectId = isGold ? constants.fountainBlessGoldRewardSEId : constants.fountainBlessCashRewardSEId;
        var key = Tables.loaderStatusEffect?.GetStatusEffect(effectId)?.effectDesc;
        return string.IsNullOrEmpty(key) ? "" : Localization.Get(key)!;
    }

    public static long FountainBlessCash() => Tables?.loaderFountain?.configConstant?.fountainBlessCashAmount ?? 0;
}
