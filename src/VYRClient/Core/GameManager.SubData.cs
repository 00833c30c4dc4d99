using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tables that are read after the start, the state of two events, and the capture of a fault.</summary>
public partial class GameManager
{
    const string TableDirectory = "Data/Table";
    const string TeenBuild = "Teenager", TeenTemplate = "Teen";

    bool _loadsSubData;

    /// <summary>All tables are there. The lobby waits for it.</summary>
    public static bool LoadedSubGameData { get; private set; }

    /// <summary>A table could not be read: the load has ended, and the lobby cannot begin.</summary>
    public bool HasLostSubGameData { get; private set; }

    public BingoInfo bingoInfo { get; } = new();

    /// <summary>Which bosses of the world are there.</summary>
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

    /// <summary>Reads the tables that the start has left for later; binary tables are all there already.</summary>
    public void LoadSubGameData()
    {
        if (LoadedSubGameData || _loadsSubData)
            return;
        _loadsSubData = true;
        HasLostSubGameData = false;
        StartCoroutine(DataManager.Instance.UseBinaryData ? CoFinishSubData() : CoReadSubData());
    }

    /// <summary>One table a frame, so that the screen goes on.</summary>
    IEnumerator CoReadSubData()
    {
        yield return null;
        var data = DataManager.Instance;
        var loaders = data.GetSubLoader();
        Action[] steps =
        [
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
        CoAfterLoadGameData();
        yield return null;
        LoadedSubGameData = true;
        _loadsSubData = false;
    }

    /// <summary>Some models have another template for young players.</summary>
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

    /// <summary>Keeps the picture and the log of this moment for whoever looks into a fault.</summary>
    public void SaveDebugScreenshotAndLog() => StartCoroutine(CoSaveDebugScreenshotAndLog());

    IEnumerator CoSaveDebugScreenshotAndLog()
    {
        FrameLoop.FrameOutput.IsScreenshotWanted = true;
        yield return Waiters.EndOfFrame;
        if (!FrameLoop.FrameOutput.SavePicture($"{UserFiles.Folder}/{Stamp()}.png"))
            yield break;
        yield return null;
        GameLog.SaveLog();
        Toast.Say("UIsystemMsgScreenShotSuccess", Stamp());
    }

    static string Stamp() => DateTime.Now.ToString("yyMMdd-HHmmss", CultureInfo.InvariantCulture);
}
