using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Finishes loading the tables, tracks the bingo event and the world bosses, and saves debug captures.
public partial class GameManager
{
    const string TableDirectory = "Data/Table";
    const string TeenBuild = "Teenager", TeenTemplate = "Teen";

    bool _loadsSubData;

    /// <summary>Whether the tables of <see cref="LoadSubGameData"/> are loaded. The lobby opens only after that.</summary>
    public static bool LoadedSubGameData { get; private set; }

    /// <summary>Whether loading has failed because of an unreadable table. The lobby cannot open then.</summary>
    public bool HasLostSubGameData { get; private set; }

    public BingoInfo bingoInfo { get; } = new();

    /// <summary>The world bosses, each with its state: alive or dead.</summary>
    public List<BossStatusBoard> bossStatusBoardList = [];

    public void UpdateBossStatusBoard(int bossUID, bool isAlive)
    {
        foreach (var board in bossStatusBoardList)
        {
            if (board.id == bossUID)
                board.isAlive = isAlive;
        }
    }

    public BossStatusBoard? GetBossStatusBoard(int bossUID) => bossStatusBoardList.Find(board => board.id == bossUID);

    /// <summary>Loads the tables that start-up has not loaded. Binary tables are all loaded at start-up.</summary>
    public void LoadSubGameData()
    {
        if (LoadedSubGameData || _loadsSubData)
            return;
        _loadsSubData = true;
        HasLostSubGameData = false;
        StartCoroutine(DataManager.Instance.UseBinaryData ? CoFinishSubData() : CoReadSubData());
    }

    /// <summary>Reads one table a frame, so that the screen does not freeze.</summary>
    IEnumerator CoReadSubData()
    {
        yield return null;
        var data = DataManager.Instance;
        var loaders = data.GetSubLoader();
        Action[] steps =
        [
            // Reads the zones first, because other tables look them up. Calls ReadManualy, because LoaderZoneSetting.Read does nothing.
            () => data.GetLoader<LoaderZoneSetting>(eLoaderType.LoaderZoneSetting)?.ReadManualy(TableDirectory),
            .. loaders.Select(loader => (Action)(() => loader.Read(TableDirectory))),
            .. loaders.Select(loader => (Action)loader.ConnectCommon),
        ];
        foreach (var step in steps)
        {
            try
            {
                step();
            }
            catch (Exception error)
            {
                Log.Error($"The game's tables cannot be read: {error}");
                HasLostSubGameData = true;
                _loadsSubData = false;
                yield break;
            }
            yield return null;
        }
        yield return CoFinishSubData();
    }

    IEnumerator CoFinishSubData()
    {
        // Despite its name, CoAfterLoadGameData is not a coroutine.
        CoAfterLoadGameData();
        yield return null;
        LoadedSubGameData = true;
        _loadsSubData = false;
    }

    /// <summary>In the build for teenagers, replaces some 3D models by versions made for young players.</summary>
    static void CoAfterLoadGameData()
    {
        if (GameConfig.System.buildAge != TeenBuild || DataManager.Instance.loaderModel is not { } models)
            return;
        foreach (var model in models.GetModelDatas().Concat<ModelDataBase>(models.GetModelPetDatas()))
        {
            if (model.IsTeenModel)
                model.SetModelingFileName(model.ModelingFileName + TeenTemplate);
        }
    }

    /// <summary>Saves a screenshot for a bug report and, on Android, the last log lines.</summary>
    public void SaveDebugScreenshotAndLog() => StartCoroutine(CoSaveDebugScreenshotAndLog());

    IEnumerator CoSaveDebugScreenshotAndLog()
    {
        FrameLoop.FrameOutput.IsScreenshotWanted = true;
        yield return Waiters.EndOfFrame;
        FrameLoop.FrameOutput.IsScreenshotWanted = false;
        if (!FrameLoop.FrameOutput.SavePicture($"{UserFiles.Folder}/{Stamp()}.png"))
            yield break;
        yield return null;
        GameLog.SaveLog();
        // Shows the current time, which can be later than the time in the file's name.
        Toast.Say("UIsystemMsgScreenShotSuccess", Stamp());
    }

    /// <summary>Returns the current time for file names.</summary>
    static string Stamp() => DateTime.Now.ToString("yyMMdd-HHmmss", CultureInfo.InvariantCulture);
}
