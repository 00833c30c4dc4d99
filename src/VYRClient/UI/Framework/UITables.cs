using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Table data for the UI. Before the tables are loaded, values are null, 0 or empty, and chat is not filtered.</summary>
public static class UITables
{
    static DataManager? Tables => DataManager.IsInstall ? DataManager.Instance : null;

    public static ConfigConstant? Constants => Tables?.loaderConstatant?.configConstant;

    public static ItemData? ItemData(int itemId) => Tables?.loaderItem?.GetItemData(itemId);

    /// <summary>Returns the path from which the model of a character or pet is loaded.</summary>
    public static string? ModelFile(int modelId)
    {
        if (Tables?.loaderModel is not { } models)
            return null;
        return models._modelDataDict?.GetValueOrDefault(modelId)?.ModelingFileName ?? models.GetModelPetData(modelId)?.ModelingFileName;
    }

    /// <summary>Replaces insults with asterisks.</summary>
    public static string ChatInsultsFilter(string text) => Tables?.loaderInsultsFilter?.ChatInsultsFilter(text) ?? text;

    public static string? GuideURL(eWebGuideType type) => Tables?.loaderWebGuide?.GetGuideURL(type);

    /// <summary>Returns the description of the status effect that a fountain gives as a blessing.</summary>
    /// <param name="isGold">whether the player pays for the blessing with gold instead of cash</param>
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
