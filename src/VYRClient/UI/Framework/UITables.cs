using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the shared popups read of the tables. Before those are loaded, they answer with nothing.</summary>
public static class UITables
{
    static DataManager? Tables => DataManager.IsInstall ? DataManager.Instance : null;

    public static ConfigConstant? Constants => Tables?.loaderConstatant?.configConstant;

    public static ItemData? ItemData(int itemId) => Tables?.loaderItem?.GetItemData(itemId);

    /// <summary>The template of a model, or of a pet's.</summary>
    public static string? ModelFile(int modelId)
    {
        if (Tables?.loaderModel is not { } models)
            return null;
        return models._modelDataDict?.GetValueOrDefault(modelId)?.ModelingFileName ?? models.GetModelPetData(modelId)?.ModelingFileName;
    }

    /// <summary>Puts asterisks in place of insults.</summary>
    public static string ChatInsultsFilter(string text) => Tables?.loaderInsultsFilter?.ChatInsultsFilter(text) ?? text;

    /// <summary>The address of a guide page, or none.</summary>
    public static string? GuideURL(eWebGuideType type) => Tables?.loaderWebGuide?.GetGuideURL(type);

    /// <summary>What a fountain's blessing does, and for how long.</summary>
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
