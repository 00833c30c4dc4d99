using System.Collections;
using System.Diagnostics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Loads the texts and tables from the bundles, then creates the managers that need them.
public partial class LoadingManager
{
    const string LocalizationPath = "Data/Localization";

    static readonly DataManager.GetLocalazation FindText = static (key, _) => Localization.Get(key) ?? "";

    /// <summary>Raised when the tables are loaded and the game's managers exist.</summary>
    public static event Action? DataLoaded;

    IEnumerator CoDataLoad()
    {
        // Makes DataManager read the tables from binary files.
        CheckUseBinary();
        SetProgressText(step: Text(TextId.LoadingGameData));
        SetProgress(eLoadingProcessType.DataLoad, 0);
        SetProcessText(detail: Text(TextId.LoadingTexts));
        yield return null;
        yield return CoLoadLocalization();
        SetProgress(eLoadingProcessType.DataLoad, 0.1f);
        SetProcessText(detail: Text(TextId.LoadingTables));
        yield return null;
        yield return CoInitDataManager();
        SetProgress(eLoadingProcessType.DataLoad, 0.9f);
        SetProcessText(detail: Text(TextId.PreparingWorld));
        yield return null;
        GameManager.Install();
        SceneLoader.Install();
        DataLoaded?.Invoke();
        SetProgress(eLoadingProcessType.DataLoad, 1);
        SetTipText(Text(TextId.AlmostDone));
        // Sets the text that CoDots shows within a second.
        progressText = Text(TextId.AlmostDone);
        yield return null;
    }

    /// <summary>Makes DataManager read the tables from binary files. Despite its name, checks nothing.</summary>
    static void CheckUseBinary() => DataManager.Instance.UseBinaryData = true;

    IEnumerator CoLoadLocalization() => CoLoadLocalizationCSV();

    IEnumerator CoLoadLocalizationCSV()
    {
        var tables = AssetBundleManager.LoadAssetAllSync<TextAsset>(LocalizationPath) ?? [];
        // Requires a restart if the open bundle has no texts, because it is damaged and must be downloaded again.
        if (tables.Length == 0 && AssetBundleManager.IsLoadedAssetBundle(LocalizationPath.ToLowerInvariant()))
            yield return ShowRestartBox(TextId.Notice, MakeNoticeText_DownloadFailed(1), TextId.Restart);
        SetProgress(eLoadingProcessType.DataLoad, 0.03f);
        yield return null;
        SetProgress(eLoadingProcessType.DataLoad, 0.06f);
        foreach (var table in tables)
        {
            if (!Localization.Load(table.Text, merge: true))
                Log.Warning($"{table.Name} is no table of texts");
            yield return null;
        }
        SetProgress(eLoadingProcessType.DataLoad, 0.1f);
    }

    IEnumerator CoInitDataManager()
    {
        yield return CoInitDataManagerBinary_Read();
    }

    public static void ReadTables()
    {
        // Makes DataManager read the tables from binary files.
        CheckUseBinary();
        DataManager.Instance.Localazation = FindText;
        BinaryDeserializer.AssetLoadDel = AssetBundleManager.LoadAssetSyncBinary;
        EffectMaterialData.PropertyIdOf = ShaderProperties.IdOf;
        DataManager.Instance.ClientBinaryReadSync_All(new EngineDataLoader(), new BinaryDeserializer());
    }

    static IEnumerator CoInitDataManagerBinary_Read()
    {
        var began = Stopwatch.GetTimestamp();
        ReadTables();
        Log.Info($"Loading: the tables took {Stopwatch.GetElapsedTime(began).TotalMilliseconds:0} ms");
        yield return null;
    }
}
