namespace VYRShareLib;

/// <summary>The loading screens, and what is loaded behind them.</summary>
[TableRecord]
public partial class LoaderLoadingSceneData : BaseLoader
{
    const int Loading = 0, LobbyCreate = 3;

    // The rows by their ids. Table files hold them inside the loading screens, so these stay empty in the client.
    public Dictionary<int, LoadingSceneTip> loadingSceneTip = [];
    public Dictionary<int, PreLoadAssetBundleData> preLoadAssetBundleData = [];
    public Dictionary<int, PreLoadModelData> preLoadModelData = [];
    public Dictionary<int, PreLoadEffectData> preLoadEffectData = [];
    public Dictionary<int, PreLoadUIData> preLoadUIData = [];
    public Dictionary<string, PreLoadUIEffectData> _preLoadUIEffectData = [];

    [Index(0)] public virtual LoadingSceneData[]? LoadingSceneDatas { get; set; }
    [Index(1)] public virtual LoadingSceneData? defaultZoneSceneData { get; set; }

    public override byte LoaderPriority => 11;

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/LoadingSceneData.json";
        loadingSceneTip = ReadRows<LoadingSceneTip>(file);
        preLoadAssetBundleData = ReadRows<PreLoadAssetBundleData>(file);
        preLoadModelData = ReadRows<PreLoadModelData>(file);
        preLoadEffectData = ReadRows<PreLoadEffectData>(file);
        preLoadUIData = ReadRows<PreLoadUIData>(file);
        _preLoadUIEffectData = GetDataMap(file, nameof(PreLoadUIEffectData), (PreLoadUIEffectData row) => row.uiName ?? "");

        LoadingSceneDatas = GetDataObjects<LoadingSceneData>(file, nameof(LoadingSceneData));
        // Despite its name, the loading screen before the creation of a character.
        defaultZoneSceneData = LoadingSceneDatas.LastOrDefault(row => IsDefault(row, LobbyCreate));
        foreach (var row in LoadingSceneDatas)
        {
            row.cTips = Find(row.tips, loadingSceneTip);
            row.cPreLoadAssetBundles = Find(row.preLoadAssetBundles, preLoadAssetBundleData);
            row.cPreLoadModels = Find(row.preLoadModels, preLoadModelData);
            row.cPreLoadEffects = Find(row.preLoadEffects, preLoadEffectData);
            row.cPreLoadUIs = Find(row.preLoadUIs, preLoadUIData);
            row.CalculatePreloadCount();
        }
    }

    Dictionary<int, T> ReadRows<T>(string file) where T : iLoadingSceneData => GetDataMap(file, typeof(T).Name, (T row) => row.id);

    static List<T>? Find<T>(List<int>? ids, Dictionary<int, T> rows) => ids?.Where(rows.ContainsKey).Select(id => rows[id]).ToList();

    /// <summary>Returns the loading screen for a change of scenes. Falls back to the first one for the same type of scene and zone, then for any zone.</summary>
    public LoadingSceneData? GetLoadingSceneData(int fromSceneType, int toSceneType, int toZoneId)
    {
        var rows = LoadingSceneDatas ?? [];
        return Array.Find(rows, row => row.fromSceneType == fromSceneType && row.toSceneType == toSceneType && row.toZoneId == toZoneId)
            ?? Array.Find(rows, row => row.toSceneType == toSceneType && row.toZoneId == toZoneId)
            ?? Array.Find(rows, row => row.toSceneType == toSceneType);
    }

    /// <summary>Returns the row that is loaded at every entry into a type of scene.</summary>
    [PublicAPI] public LoadingSceneData? GetDefaultPreloadSceneData(int toSceneType) => LoadingSceneDatas.FindRow(toSceneType, IsDefault);

    static bool IsDefault(LoadingSceneData row, int toSceneType) => row is { fromSceneType: Loading, fromZoneId: 0, toZoneId: 0 } && row.toSceneType == toSceneType;

    [PublicAPI] public PreLoadUIEffectData? GetPreloadUIEffectData(string uiName) => _preLoadUIEffectData.GetValueOrDefault(uiName);
}
