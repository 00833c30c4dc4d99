namespace VYRShareLib;

/// <summary>
/// The registry of all tables: one loader for each kind. The generator adds a property for each loader class, such as loaderItem;
/// it is empty while no such loader is registered.
/// </summary>
public partial class DataManager : Singleton<DataManager>
{
    /// <summary>The text of a localization key.</summary>
    public delegate string GetLocalazation(string key, bool warnIfMissing);

    static IDataLoader? _loader;

    /// <summary>Loaders stand in the order of their first registration.</summary>
    OrderedDictionary<eLoaderType, BaseLoader> _enumLoaders = new(new LoaderTypeComparer());

    int _maxPriority;
    DataManagerErrorTracker _errorTracker = new();
    Random _dataRandom = new();

    public DataManager() => TableFormatterRegistry.Register();

    /// <summary>The file access of all loaders: plain files until another is set.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public static IDataLoader Loader
    {
        get => ThreadOverride?.OwnLoader ?? (_loader ??= new DataLoader());
        set => _loader = value;
    }

    /// <summary>The file access of a registry that stands in for the installed one.</summary>
    public IDataLoader? OwnLoader { get; init; }

    /// <summary>Whether the client reads binary table files or JSON sources.</summary>
    public bool UseBinaryData { get; set; }

    /// <summary>Enables <see cref="CheckDatas"/>.</summary>
    public bool useCheck { get; set; } = true;

    /// <summary>Gives rows their texts while they are loaded.</summary>
    public GetLocalazation? Localazation { get; set; }

    public IReadOnlyDictionary<eLoaderType, BaseLoader> enumLoaders => _enumLoaders;
    public DataManagerErrorTracker ErrorTracker => _errorTracker;

    /// <summary>Chance for those who use tables, such as the moment of a character's idle talk.</summary>
    public Random dataRandom => _dataRandom;

    public bool IsDataLoaded => _enumLoaders.Count > 0;

    /// <summary>Registers a loader. One that replaces another of its type takes its place in the order.</summary>
    public void AddLoader(BaseLoader? loader, int connectPriority)
    {
        if (loader == null)
            return;
        loader.ConnectPriority = connectPriority;
        _maxPriority = Math.Max(_maxPriority, connectPriority);
        _enumLoaders[loader.Type] = loader;
    }

    public void CreateLoader<T>(int connectPriority) where T : BaseLoader, new() => AddLoader(new T(), connectPriority);

    /// <summary>The registered loader, or none.</summary>
    public T? GetLoader<T>(eLoaderType type) where T : BaseLoader => (T?)Instance._enumLoaders.GetValueOrDefault(type);

    public void ClearLoaders() => _enumLoaders.Clear();

    /// <summary>What a client that reads JSON tables reads at start-up.</summary>
    public BaseLoader[] GetMainLoader() => [.. _enumLoaders.Values.Where(loader => loader.LoaderPriority == 0)];

    /// <summary>What it reads later.</summary>
    public BaseLoader[] GetSubLoader() => [.. _enumLoaders.Values.Where(loader => loader.LoaderPriority > 10).OrderBy(loader => loader.LoaderPriority)];

    protected override void Dispose(bool disposing)
    {
        _enumLoaders = new OrderedDictionary<eLoaderType, BaseLoader>(new LoaderTypeComparer());
        _maxPriority = 0;
        _errorTracker = new DataManagerErrorTracker();
        _dataRandom = new Random((int)DateTime.Now.Ticks);
        _loader = null;
    }
}
