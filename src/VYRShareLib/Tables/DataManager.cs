namespace VYRShareLib;

/// <summary>
/// Holds all loaders, one for each <see cref="eLoaderType"/>. The source generator adds a property for each loader class, such as loaderItem.
/// It is null while the loader is not registered.
/// </summary>
public partial class DataManager : Singleton<DataManager>
{
    /// <summary>Returns the text of a localization key.</summary>
    public delegate string GetLocalazation(string key, bool warnIfMissing);

    static IDataLoader? _loader;

    /// <summary>Loaders in the order of their first registration.</summary>
    OrderedDictionary<eLoaderType, BaseLoader> _enumLoaders = new(new LoaderTypeComparer());

    int _maxPriority;
    DataManagerErrorTracker _errorTracker = new();
    Random _dataRandom = new();

    public DataManager() => TableFormatterRegistry.Register();

    /// <summary>File access of all loaders. Reads plain files until another one is set.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public static IDataLoader Loader
    {
        get => ThreadOverride?.OwnLoader ?? (_loader ??= new DataLoader());
        set => _loader = value;
    }

    /// <summary>File access of this instance while it is a thread's <see cref="Singleton{T}.ThreadOverride"/>.</summary>
    public IDataLoader? OwnLoader { get; init; }

    /// <summary>Whether the client reads table files instead of JSON sources.</summary>
    public bool UseBinaryData { get; set; }

    /// <summary>Enables <see cref="CheckDatas"/>.</summary>
    public bool useCheck { get; set; } = true;

    /// <summary>Returns the texts that rows need while they are loaded.</summary>
    public GetLocalazation? Localazation { get; set; }

    public IReadOnlyDictionary<eLoaderType, BaseLoader> enumLoaders => _enumLoaders;
    public DataManagerErrorTracker ErrorTracker => _errorTracker;

    /// <summary>Random numbers for rules of the tables, such as the moment of a character's idle talk.</summary>
    public Random dataRandom => _dataRandom;

    public bool IsDataLoaded => _enumLoaders.Count > 0;

    /// <summary>Registers a loader. It replaces the former loader of its type, at the same position in the order.</summary>
    public void AddLoader(BaseLoader? loader, int connectPriority)
    {
        if (loader == null)
            return;
        loader.ConnectPriority = connectPriority;
        _maxPriority = Math.Max(_maxPriority, connectPriority);
        _enumLoaders[loader.Type] = loader;
    }

    public void CreateLoader<T>(int connectPriority) where T : BaseLoader, new() => AddLoader(new T(), connectPriority);

    /// <summary>Returns the registered loader of a type, or null.</summary>
    public T? GetLoader<T>(eLoaderType type) where T : BaseLoader => (T?)Instance._enumLoaders.GetValueOrDefault(type);

    public void ClearLoaders() => _enumLoaders.Clear();

    /// <summary>Returns the loaders that a client reads at start-up if it reads JSON tables.</summary>
    [PublicAPI] public BaseLoader[] GetMainLoader() => [.. _enumLoaders.Values.Where(loader => loader.LoaderPriority == 0)];

    /// <summary>Returns the loaders that a client with JSON tables reads after start-up, in this order.</summary>
    public BaseLoader[] GetSubLoader() => [.. _enumLoaders.Values.Where(loader => loader.LoaderPriority > 10).OrderBy(loader => loader.LoaderPriority)];

    protected override void Dispose(bool disposing)
    {
        // Code that still has this instance sees one without tables.
        _enumLoaders = new OrderedDictionary<eLoaderType, BaseLoader>(new LoaderTypeComparer());
        _maxPriority = 0;
        _errorTracker = new DataManagerErrorTracker();
        _dataRandom = new Random((int)DateTime.Now.Ticks);
        _loader = null;
    }
}
