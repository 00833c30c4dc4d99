/*
 * Holds the viewer's tables and scene references, starts it up and reloads its data on key
 * presses. OnStart loads the asset bundles, and only when that ends does InitManager fill the
 * tables, load the target model and set the folders that the reloads use. Until then
 * showDownloadAsset keeps the keys in EachFrame switched off. EachFrame also drives the animation
 * sequence and the delayed console report. ReadEffects is the common part of both effect reloads,
 * which differ in what they do with the model afterwards.
 */
using System.Collections;
using System.Diagnostics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows models with their animations, skills, equipment and effects. It needs no game server.</summary>
public partial class EffectViewerManager : Component, IEachFrame
{
    const int DefaultTargetModelId = 1011;

    static readonly Color QualityColor = new(84 / 255f, 105 / 255f, 1);
    static readonly OrderedDictionary<string, eItemType> _selectEquipItemTypeDic = new()
    {
        ["weapon"] = eItemType.__EQUIP_BEGIN__, ["shied"] = eItemType.shield, ["orb"] = eItemType.orb, ["helmet"] = eItemType.helmet,
    };
    /// <summary>
    /// Has to stay below the dictionary, because static fields are initialized in the order of the
    /// text. The dictionary keeps its insertion order, so a name's index here is also the index of
    /// its entry there.
    /// </summary>
    static readonly string[] _selectEquipItemTypeStrings = [.. _selectEquipItemTypeDic.Keys];

    public static string rootPath = "", soundDataPath = "";

    readonly Console _console = new();
    readonly SequenceAniPlay _sequenceAniPlay;
    readonly Dictionary<eItemType, List<ItemData>> _equipItemDataDic = [];
    /// <summary>
    /// Maps a model folder to a model id that has stat rows. StatRows uses it to find the skills of
    /// player models.
    /// </summary>
    readonly Dictionary<string, int> _modelIDForSkillDic = [];
    ModelData[] modelDatas = [];
    ModelPetData[] modelPetDatas = [];
    Dictionary<int, EffectData> effectDatas = [];
    bool showDownloadAsset;
    string showDownloadAssetName = "";
    float showDownloadAssetRate;

    // EffectViewerScene sets these fields.
    public SceneObject pivot = null!, effectPivot = null!, target1 = null!, target2 = null!;
    public Widget _uiEffectTarget = null!;
    public Camera mainCamera = null!;
    public AudioSource audioSource = null!;
    public Rect _guiRectOfDataLoad;

    /// <summary>
    /// The sequence needs a reference to this viewer, which a field initializer cannot give, so it
    /// is created here. It starts with the first four normal attacks, each played to its full
    /// length.
    /// </summary>
    public EffectViewerManager() =>
        _sequenceAniPlay = new SequenceAniPlay(this, [new(eAniTrigger.Attack1), new(eAniTrigger.Attack2), new(eAniTrigger.Attack3), new(eAniTrigger.Attack4)]);

    static DataManager Tables => DataManager.Instance;

    public void EachFrame()
    {
        // Runs before the report, so an animation that the sequence starts in this frame already
        // counts down in the same frame.
        _sequenceAniPlay.Update();
        ReportStartedAni();
        if (showDownloadAsset)
            return;
        if (Input.WentDown(Key.F5))
            ReloadEffectData();
        if (Input.WentDown(Key.F6))
            ReloadExternalEffectData();
        if (Input.WentDown(Key.F7))
            CommandJsonParsing();
    }

    /// <summary>Runs the content builder and waits until it ends.</summary>
    public void CommandJsonParsing()
    {
        var builder = Path.Combine(rootPath, "artifacts", "bin", "Builder", "debug", "Builder.dll");
        if (!File.Exists(builder))
        {
            _console.AddMessage($"There is no {builder}", ToolColors.Red);
            return;
        }
        using var process = Process.Start(new ProcessStartInfo("dotnet", [builder]) { WorkingDirectory = rootPath, CreateNoWindow = true })!;
        // Blocks the calling thread, so the viewer stands still until the builder has ended.
        process.WaitForExit();
        _console.AddMessage($"The content builder ended with {process.ExitCode}", process.ExitCode == 0 ? null : ToolColors.Red);
    }

    /// <summary>
    /// Also reads the pet rows again and removes the model, whereas ReloadEffectData loads the
    /// current model again.
    /// </summary>
    public void ReloadExternalEffectData()
    {
        ReadEffects();
        modelPetDatas = Tables.loaderModel.GetModelPetDatas();
        DeleteModel();
    }

    public void ReloadEffectData()
    {
        ReadEffects();
        ReloadModel();
    }

    public IEnumerator CoLoadAudioClip(string filePath)
    {
        // Reads the file and creates the clip on a pool thread. The coroutine only checks once a
        // frame whether that is done, so a large file does not hold up drawing, and it starts the
        // playback itself.
        var reading = Task.Run(() => new AudioClip(Path.GetFileNameWithoutExtension(filePath), File.ReadAllBytes(filePath.Replace('\\', '/'))));
        while (!reading.IsCompleted)
            yield return null;
        if (reading.IsCompletedSuccessfully)
            LoadAudioClip(reading.Result);
        else
            _console.AddMessage($"{filePath} cannot be played: {reading.Exception!.InnerException!.Message}", ToolColors.Red);
    }

    public void LoadAudioClip(AudioClip clip)
    {
        audioSource.Clip = clip;
        audioSource.Volume = 1;
        audioSource.Play();
    }

    /// <summary>
    /// Only writes to the console. For a Link effect it adds the id of the normal quality version,
    /// or the effect's own id if there is none.
    /// </summary>
    public void OnPlayEffect(EffectData row)
    {
        _console.AddMessage($"PlayEffect: {row.id}, {row.CastType}, startDelay({row.startDelay}), lifeTime({row.lifeTime})");
        if (row.CastType == eEffectType.Link)
            _console.AddMessage($"     Normal Quality EffectID = {(row.GetCacheNormalQualityEffectData() ?? row).id}", QualityColor);
    }

    protected override void OnStart()
    {
        effectPivot.SetActive(false);
        _uiEffectTarget.Transform.SetParent(UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Transform, keepWorld: false);
        showDownloadAsset = true;
        // Subscribed before loading starts, so that no early progress is missed.
        AssetBundleManager.Instance.onDownloadProgress += DownLoadingAssetBundle;
        // Null loads all bundles.
        AssetBundleManager.LoadPreAssetBundle(assetBundleNames: null, isWhole =>
        {
            // Unsubscribed before the check below, so that the manager does not keep calling a
            // viewer that has been destroyed in the meantime.
            AssetBundleManager.Instance.onDownloadProgress -= DownLoadingAssetBundle;
            if (this == null)
                return;
            // A partial load is only reported. The viewer still starts with the bundles it has.
            if (!isWhole)
                _console.AddMessage("Some bundles could not be loaded", ToolColors.Red);
            InitManager();
            // Cleared last, because the reload keys need the tables and folders that InitManager
            // sets.
            showDownloadAsset = false;
        });
    }

    void DownLoadingAssetBundle(string bundleName, float progress)
    {
        showDownloadAssetName = bundleName;
        showDownloadAssetRate = progress;
    }

    /// <summary>Prepares the viewer. The loading scene has already read the tables.</summary>
    void InitManager()
    {
        _loadedModelId = 0;
        modelDatas = Tables.loaderModel.GetModelDatas();
        modelPetDatas = Tables.loaderModel.GetModelPetDatas();
        effectDatas = Tables.loaderEffect.GetEffectDataDict()!;
        // The type __EQUIP_BEGIN__ stands for all weapons here.
        foreach (var type in _selectEquipItemTypeDic.Values)
            _equipItemDataDic[type] = [.. Tables.loaderItem._itemDataDict!.Values
                .Where(item => type == eItemType.__EQUIP_BEGIN__ ? item.IsWeapon() : item.itemType == type)];
        foreach (var row in Tables.loaderCharBaseStat.GetCharacterStatDataList())
        {
            // If several rows share a folder, the last one decides its model id.
            if (row.modelData is { } model)
                _modelIDForSkillDic[FolderOf(model)] = model.modelId;
        }
        EffectManager.CameraObj = mainCamera.Object;
        // Has to come before GameManager.Instance is used below.
        GameManager.Install();
        strTargetModelId = $"{targetModelId}";
        LoadTargetModel(targetModelId);
        InitSound();
        GameManager.Instance.SetAudioListener(mainCamera.Transform);
        _console.isShow = true;
    }

    static void InitSound()
    {
        // The folders follow from the working directory, so the program has to be started in the
        // folder that contains content and artifacts.
        rootPath = Environment.CurrentDirectory;
        soundDataPath = Path.Combine(rootPath, "content", "tables");
    }

    /// <summary>Reloads the effects, unless a source file is missing or invalid.</summary>
    void ReadEffects()
    {
        showEffectList = false;
        // Despite its name, soundDataPath is the folder of all tables.
        var tablePath = soundDataPath;
        if (!File.Exists(Path.Combine(tablePath, "GameData", LoaderEffect.EffectDataJsonFileNameWithExt)))
        {
            _console.AddMessage($"There are no effect tables in {tablePath}", ToolColors.Red);
            return;
        }
        // Tests the files first: a broken file would empty the game's loader.
        try
        {
            // Reads into a loader that is thrown away. If the JSON is invalid, the method returns
            // here, and the loader in use keeps its effects.
            new LoaderEffect().ReadExternal(tablePath);
        }
        catch (System.Text.Json.JsonException error)
        {
            _console.AddMessage(error.Message, ToolColors.Red);
            return;
        }
        Tables.loaderEffect.ReadExternal(tablePath);
        Tables.loaderEffect.OnConnectComplete();
        // The model rows and the effect dictionary are fetched again after the loader has been
        // read and connected, so the viewer does not go on with the earlier ones.
        modelDatas = Tables.loaderModel.GetModelDatas();
        effectDatas = Tables.loaderEffect.GetEffectDataDict()!;
        _console.AddMessage($"{effectDatas.Count} effects read");
    }

    /// <summary>
    /// Gives "a" for "a/b.x", and an empty string for a file name without a folder.
    /// </summary>
    static string FolderOf(ModelDataBase row) => Path.GetDirectoryName(row.ModelingFileName) ?? "";
}
