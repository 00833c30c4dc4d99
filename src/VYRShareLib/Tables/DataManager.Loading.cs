using System.Diagnostics;

namespace VYRShareLib;

public partial class DataManager
{
    const string ClientBinaryDirectory = "data/binary";
    const string ClientTableDirectory = "Data/Table";

    static readonly Stopwatch sinceStart = Stopwatch.StartNew();

    /// <summary>Reads table files.</summary>
    public interface iDeserializer
    {
        /// <summary>Returns the loader of the given type. Null if it could not be read.</summary>
        T? Deserialize<T>(string dataFilePath, eLoaderType type) where T : BaseLoader;
    }

    /// <summary>Writes table files.</summary>
    public interface iSerializer
    {
        void Serialize<T>(T? loader) where T : BaseLoader;
    }

    /// <summary>Loads and links all tables of the client.</summary>
    public void ClientBinaryReadSync_All(IDataLoader fileLoader, iDeserializer deserializer)
    {
        Loader = fileLoader;
        DeserializeLoaders(ClientBinaryDirectory, eServerType.None, deserializer);
        DeserializeMultimap();

        // "Etc" are the tables without a table file.
        InitLoaderEtc_Common();
        InitLoaderInstance(); // sets the properties, such as loaderItem, which the next steps need
        LoadDataEtc_Common(ClientTableDirectory);
        ConnectDatasCommon();

        OnLoaderConnectComplete();
        PrintError();
    }

    /// <summary>Registers the client's loaders without reading them. The caller reads them one after another, so that frames are drawn in between.</summary>
    /// <param name="dataFilePath">Not used.</param>
    [PublicAPI]
    public void SetAsyncLoader(string dataFilePath, IDataLoader? loader)
    {
        Loader = loader ?? new DataLoader();
        VYRLog.Debug("DataManager :: Read json file");
        InitLoader_Common();
        InitLoader_Client();
        InitLoaderEtc_Common();
        InitLoaderInstance();
    }

    /// <summary>Loads the tables, unless they are already loaded. False only if <paramref name="loader"/> is null, not for mistakes in files, so that tools can start despite them.</summary>
    [PublicAPI]
    public bool InitDataManager(string dataFilePath, IDataLoader? loader, eServerType serverType, bool useBinary, iDeserializer? deserializer)
    {
        if (IsDataLoaded)
            return true;
        if (loader == null)
            return false;
        Loader = loader;
        if (useBinary)
            LoadDataBinary(dataFilePath, serverType, deserializer);
        else
            LoadDataJson(dataFilePath, serverType);
        return true;
    }

    /// <summary>False when a file had mistakes.</summary>
    [PublicAPI]
    public bool LoadDataJson(string dataFilePath, eServerType serverType)
    {
        VYRLog.Debug("DataManager :: Read json file");
        var clock = Stopwatch.StartNew();
        InitLoaders(serverType);
        InitLoadersEtc(serverType); // "Etc" are the tables without a table file
        InitLoaderInstance(); // sets the properties, such as loaderItem
        if (serverType == eServerType.CMS)
            ReadDatas_Web(dataFilePath);
        else
            ReadDatas(dataFilePath + "/Table", serverType);
        ConnectDatas(serverType);
        return Finish(clock);
    }

    /// <summary>False when a file had mistakes.</summary>
    [PublicAPI]
    public bool LoadDataBinary(string dataFilePath, eServerType serverType, iDeserializer? deserializer)
    {
        VYRLog.Debug("DataManager :: Read binary file");
        var clock = Stopwatch.StartNew();
        DeserializeLoaders(dataFilePath + "/Binary", serverType, deserializer);
        DeserializeMultimap();
        // "Etc" are the tables without a table file.
        InitLoadersEtc(serverType);
        InitLoaderInstance(); // sets the properties, such as loaderItem, which the next steps need
        LoadDataEtc(dataFilePath + "/Table", serverType);
        ConnectDatas(serverType);
        OnLoaderConnectComplete();
        return Finish(clock);
    }

    bool Finish(Stopwatch clock)
    {
        VYRLog.Debug($"DataManager :: json Data load done {clock.Elapsed}");
        var clean = _errorTracker.GetErrorCount() == 0;
        PrintError();
        return clean;
    }

    public void ReadDatas(string dataFilePath, eServerType serverType)
    {
        // The zone settings come first, because other loaders look zones up while they read. In the loop, their loader does nothing.
        if (serverType != eServerType.LoginServer)
            ReadZoneSettings(dataFilePath);
        foreach (var loader in _enumLoaders.Values)
            loader.Read(dataFilePath);
    }

    [PublicAPI]
    public void ReadDatas_Web(string dataFilePath)
    {
        ReadZoneSettings(dataFilePath + "/Table");
        foreach (var loader in _enumLoaders.Values)
            loader.Read(dataFilePath + (loader.Type == eLoaderType.LoaderWebLocal ? "/Localization" : "/Table"));
    }

    partial void ReadZoneSettings(string dataFilePath);

    /// <summary>Reads the tables that are not stored as table files: areas, forbidden words and flight routes.</summary>
    /// <param name="dataFilePath">Folder of the source files.</param>
    [PublicAPI]
    public void LoadDataEtc(string dataFilePath, eServerType serverType)
    {
        switch (serverType)
        {
            case eServerType.LoginServer:
                LoadDataEtc_LoginServer(dataFilePath);
                break;
            case eServerType.Bot:
                LoadDataEtc_Bot(dataFilePath);
                break;
            default:
                LoadDataEtc_Common(dataFilePath);
                break;
        }
    }

    /// <summary>Skips loaders that are not registered.</summary>
    public void LoadDataEtc_Common(string dataFilePath)
    {
        GetLoader<BaseLoader>(eLoaderType.LoaderArea)?.Read(dataFilePath);
        GetLoader<BaseLoader>(eLoaderType.LoaderInsultsFilter)?.Read(dataFilePath);
        GetLoader<BaseLoader>(eLoaderType.LoaderFlightPath)?.Read(dataFilePath);
    }

    [PublicAPI] public void LoadDataEtc_Bot(string dataFilePath) => LoadDataEtc_Common(dataFilePath);

    [PublicAPI]
    public void LoadDataEtc_LoginServer(string dataFilePath)
    {
    }

    [PublicAPI]
    public void LoadDataEtc_Client(string dataFilePath)
    {
    }

    [PublicAPI] public void ConnectDatas(eServerType serverType) => ConnectDatasCommon();

    public void ConnectDatasCommon() => ConnectInOrder(loader => loader.ConnectCommon());

    [PublicAPI] public void ConnectDatasServer() => ConnectInOrder(loader => loader.ConnectServer());

    void ConnectInOrder(Action<BaseLoader> connect)
    {
        for (var priority = 0; priority <= _maxPriority; priority++)
        {
            foreach (var loader in _enumLoaders.Values)
            {
                if (loader.ConnectPriority == priority)
                    connect(loader);
            }
        }
    }

    public void OnLoaderConnectComplete()
    {
        foreach (var loader in _enumLoaders.Values)
            loader.OnConnectComplete();
    }

    /// <summary>Lets every loader check its rows, if <see cref="useCheck"/> is set.</summary>
    public void CheckDatas()
    {
        if (!useCheck)
            return;
        foreach (var loader in _enumLoaders.Values)
            loader.Check();
        VYRLog.Debug("DataManager :: Data check done");
    }

    /// <summary>Logs the mistakes found so far and clears their list.</summary>
    public void PrintError()
    {
        _errorTracker.PrintError();
        _errorTracker.ClearErrorList();
    }

    /// <summary>Returns the seconds since <see cref="DataManager"/> was first used. Ignores its parameters.</summary>
    public float TimeCheck(string log, float time) => (float)sinceStart.Elapsed.TotalSeconds;

    // Tools call these two methods. They do nothing.
    [PublicAPI] public void PrintClientLog(string msg) { }
    [PublicAPI] public void InitLocalization_Editor() { }
}
