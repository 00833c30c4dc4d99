namespace VYRShareLib;

public partial class DataManager
{
    /// <summary>Reads the table files that a kind of program needs. Does nothing without a deserializer.</summary>
    public void DeserializeLoaders(string dataFilePath, eServerType serverType, iDeserializer? deserializer)
    {
        switch (serverType)
        {
            case eServerType.LoginServer:
                Deserialize_LoginServer(dataFilePath, deserializer);
                break;
            case eServerType.Bot:
                Deserialize_Bot(dataFilePath, dataFilePath + "/../BinaryServer", deserializer);
                break;
            default: // the client, and all other servers
                Deserialize_Common(dataFilePath, deserializer);
                Deserialize_Client(dataFilePath, deserializer);
                break;
        }
    }

    public void Deserialize_Common(string dataFilePath, iDeserializer? deserializer) => DeserializeFiles(LoaderFiles.Common, dataFilePath, deserializer);

    public void Deserialize_Client(string dataFilePath, iDeserializer? deserializer) => DeserializeFiles(LoaderFiles.Client, dataFilePath, deserializer);

    public void Deserialize_Bot(string commonDataFilePath, string serverDataFilePath, iDeserializer? deserializer)
    {
        DeserializeFiles(LoaderFiles.BotCommon, commonDataFilePath, deserializer);
        DeserializeFiles(LoaderFiles.BotServer, serverDataFilePath, deserializer);
    }

    public void Deserialize_LoginServer(string dataFilePath, iDeserializer? deserializer)
    {
    }

    public void DeserializeMultimap()
    {
        foreach (var loader in _enumLoaders.Values)
            loader.OnMultiMapDeserialize();
    }

    /// <summary>Reads all loaders from their sources, ready to be written to table files. Their rows are not linked yet.</summary>
    public void PrepareSerialize(string dataFilePath, eServerType serverType, IDataLoader dataLoader)
    {
        ClearLoaders();
        Loader = dataLoader;
        InitLoaders(serverType); // creates them
        InitLoaderInstance(); // sets the properties, such as loaderItem
        ReadDatas(dataFilePath, serverType);
        // Multi-maps are written through members that table files can store.
        foreach (var loader in _enumLoaders.Values)
            loader.OnMultiMapSerialize();
    }

    /// <summary>Passes every loader that has a table file to the serializer.</summary>
    public void Serialize(iSerializer serializer)
    {
        foreach (var type in LoaderFiles.Written)
            SerializeLoader(type, serializer);
    }

    void DeserializeFiles(eLoaderType[] types, string dataFilePath, iDeserializer? deserializer)
    {
        if (deserializer == null)
            return;
        foreach (var type in types)
            DeserializeLoader(type, dataFilePath, deserializer);
    }

    partial void DeserializeLoader(eLoaderType type, string dataFilePath, iDeserializer deserializer);
    partial void SerializeLoader(eLoaderType type, iSerializer serializer);
}
