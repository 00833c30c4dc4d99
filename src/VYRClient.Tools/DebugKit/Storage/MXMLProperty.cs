using System.Globalization;
using System.Xml.Linq;
using Engine;

namespace M;

/// <summary>Stores values in one XML file per category. Getters with a default value add missing keys.</summary>
public class MXMLProperty
{
    public enum TYPE { RESOURCES = 1, PERSISTANT, EDITOR }

    public const string XMLPropertyResourcesDataPath = "/Resources/MXMLProperty/", XMLPropertyPersistantPath = "/M/MXMLProperty/";
    public const string XMLPropertyEditorPath = "/M/MXMLProperty/", XMLPropertyExtension = ".xml";

    static readonly Dictionary<string, MXMLProperty> _xmlPropertyDic = [];

    readonly bool _isCrypto;
    XDocument? _xDoc;

    public MXMLProperty(string category, TYPE type, bool isCrypto = true)
    {
        this.category = category;
        this.type = type;
        _isCrypto = isCrypto;
        loadMXML();
        if (_xDoc is null)
            Create();
    }

    public string category { get; }
    public TYPE type { get; }

    XElement _root => _xDoc!.Root!;
    byte[] Key => MUtilString.ToEncodedByte(category);

    string FilePath => type switch
    {
        TYPE.RESOURCES => MUtilEngine.DataPath + XMLPropertyResourcesDataPath,
        TYPE.PERSISTANT => UserFiles.Folder + XMLPropertyPersistantPath,
        TYPE.EDITOR => MUtilEngine.DataPath + XMLPropertyEditorPath,
        _ => throw new InvalidOperationException($"A store of type {type} has no file"),
    } + category + XMLPropertyExtension;

    /// <summary>Returns a category's store, and creates its file if missing. Ignores <paramref name="isCrypto"/> if already loaded.</summary>
    [PublicAPI]
    public static MXMLProperty Get(string category, TYPE type, bool isCrypto = false)
    {
        if (!_xmlPropertyDic.TryGetValue(category + type, out var store))
        {
            store = new MXMLProperty(category, type, isCrypto);
            _xmlPropertyDic[category + type] = store;
        }
        return store;
    }

    public void loadMXML()
    {
        if (type == TYPE.RESOURCES && Assets.Load<TextAsset>("MXMLProperty/" + category) is { } resource)
            Read(resource.Bytes);
        // Checks the type first, because FilePath throws for undefined types.
        else if (Enum.IsDefined(type) && File.Exists(FilePath))
            Read(File.ReadAllBytes(FilePath));
    }

    public void Create()
    {
        _xDoc = new XDocument(new XElement("Root"));
        Flush();
    }

    public void Flush()
    {
        var bytes = MUtilString.ToEncodedByte(_xDoc!.ToString());
        UserFiles.WriteAtomically(FilePath, _isCrypto ? MCryptor.EncryptAESWithSaltAndIteration(bytes, Key) : bytes);
    }

    public void setProperty(string? key, object? value, bool flush = true)
    {
        if (value is null || string.IsNullOrEmpty(key))
            return;
        _root.SetElementValue(key, value);
        if (flush)
            Flush();
    }

    [PublicAPI] public string? GetString(string key, string? defaultStr = null) => Find(key) ?? StoreDefault(key, defaultStr);
    [PublicAPI] public int GetInt(string key) => int.Parse(Find(key) ?? "0", CultureInfo.InvariantCulture);
    [PublicAPI] public bool GetBool(string key) => Find(key) is { } text && bool.Parse(text);
    [PublicAPI] public float GetFloat(string key) => float.Parse(Find(key)?.Replace("INF", "Infinity") ?? "0", CultureInfo.InvariantCulture);
    [PublicAPI] public int GetInt(string key, int defaultValue) => Find(key) is null ? StoreDefault(key, defaultValue) : GetInt(key);
    [PublicAPI] public bool GetBool(string key, bool defaultValue) => Find(key) is null ? StoreDefault(key, defaultValue) : GetBool(key);
    [PublicAPI] public float GetFloat(string key, float defaultValue) => Find(key) is null ? StoreDefault(key, defaultValue) : GetFloat(key);

    string? Find(string key) => _root.Element(key)?.Value;

    T StoreDefault<T>(string key, T value)
    {
        setProperty(key, value);
        return value;
    }

    void Read(byte[] bytes) => _xDoc = XDocument.Load(new MemoryStream(_isCrypto ? MCryptor.DecryptAESWithSaltAndIteration(bytes, Key) : bytes));
}
