/*
 * Tests how GameManager.LoadSubGameData reads tables of non-zero priority, spread over several
 * frames. LateTable logs its reads and links with the frame number in one shared list, so that a
 * single comparison checks both order and timing. The DataManager is reinstalled before and after
 * a test, because tables added to it would otherwise remain.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class SubDataTests : HeadlessGame
{
    readonly List<string> _steps = [];

    sealed class LateTable(SubDataTests test, eLoaderType type, byte priority) : BaseLoader
    {
        public override eLoaderType Type => type;
        public override byte LoaderPriority => priority;
        public override void Read(string dataFilePath) => test._steps.Add($"read {type} at {Clock.FrameCount}");
        public override void ConnectCommon() => test._steps.Add($"link {type} at {Clock.FrameCount}");
    }

    public SubDataTests()
    {
        DataManager.Reinstall();
        Scenes.Create("start");
    }

    public override void Dispose()
    {
        DataManager.Reinstall();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void Low_priority_tables_are_read_and_linked_one_per_frame()
    {
        // Added against the order of priority: 20 must be read before 30, and both reads come
        // before the first link. The table with priority 0 does not appear in the log at all.
        DataManager.Instance.AddLoader(new LateTable(this, eLoaderType.LoaderMacro, 30), 0);
        DataManager.Instance.AddLoader(new LateTable(this, eLoaderType.LoaderTitle, 20), 0);
        DataManager.Instance.AddLoader(new LateTable(this, eLoaderType.LoaderItem, 0), 0);
        GameManager.Instance.LoadSubGameData();
        // A second call during the loading must not start it again, so each step is logged once.
        GameManager.Instance.LoadSubGameData();
        Frames(6);
        Assert.False(GameManager.LoadedSubGameData);
        Frames(1);
        Assert.True(GameManager.LoadedSubGameData);
        Assert.Equal(["read LoaderTitle at 2", "read LoaderMacro at 3", "link LoaderTitle at 4", "link LoaderMacro at 5"], _steps);

        DontDestroyOnLoadManager.DestroyAll();
        Frames(1);
        Assert.False(GameManager.LoadedSubGameData);
    }

    [Fact]
    public void LoadSubGameData_reads_no_tables_if_they_are_binary()
    {
        DataManager.Instance.UseBinaryData = true;
        DataManager.Instance.AddLoader(new LateTable(this, eLoaderType.LoaderQuest_Revelation, 30), 0);
        var models = new LoaderModel
        {
            _modelDataDict = new()
            {
                [1] = new PlayerModelData { modelId = 1, ModelingFileName = "one", IsTeenModel = true },
                [2] = new PlayerModelData { modelId = 2, ModelingFileName = "two" }
            },
            _modelPetDataDict = [],
        };
        DataManager.Instance.AddLoader(models, 0);
        DataManager.Instance.InitLoaderInstance();
        GameConfig.System.buildAge = "Teenager";
        GameManager.Instance.LoadSubGameData();
        Frames(1);
        Assert.True(GameManager.LoadedSubGameData);
        Assert.Empty(_steps);
        // Calling it again must not rename the models twice: "one" becomes "oneTeen" and not
        // "oneTeenTeen", while "two" has no teen model and keeps its name.
        GameManager.Instance.LoadSubGameData();
        Frames(2);
        Assert.Equal(["oneTeen", "two"], models.GetModelDatas().Select(model => model.ModelingFileName));
    }
}
