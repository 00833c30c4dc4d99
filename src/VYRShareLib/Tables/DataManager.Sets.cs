/*
 * Decides which loaders a kind of program registers, before any row is read. InitLoaders and
 * InitLoadersEtc pick a set by server type and pass it to CreateLoaders, which creates the loaders
 * one by one. InitLoaderInstance comes after them, because it points the loader properties at what
 * is registered by then. When table files are read instead, deserializing takes the place of
 * InitLoaders, and only the other two steps run.
 */
namespace VYRShareLib;

public partial class DataManager
{
    /// <summary>Creates the empty loaders that a kind of program needs.</summary>
    public void InitLoaders(eServerType serverType)
    {
        switch (serverType)
        {
            case eServerType.LoginServer:
                InitLoader_LoginServer();
                break;
            case eServerType.CMS:
                InitLoader_CMS();
                break;
            case eServerType.Bot:
                InitLoader_Bot();
                break;
            // The client and all servers not named above share this case, so they get both sets.
            default:
                InitLoader_Common();
                InitLoader_Client();
                break;
        }
    }

    /// <summary>Creates the loaders that have no table file.</summary>
    public void InitLoadersEtc(eServerType serverType)
    {
        switch (serverType)
        {
            case eServerType.LoginServer:
                InitLoaderEtc_LoginServer();
                break;
            case eServerType.CMS:
                InitLoaderEtc_CMS();
                break;
            case eServerType.Bot:
                InitLoaderEtc_Bot();
                break;
            default:
                InitLoaderEtc_Common();
                break;
        }
    }

    public void InitLoader_Common() => CreateLoaders(LoaderSets.Common);
    public void InitLoader_Client() => CreateLoaders(LoaderSets.Client);
    public void InitLoader_Bot() => CreateLoaders(LoaderSets.Bot);
    public void InitLoader_CMS() => CreateLoaders(LoaderSets.CMS);
    public void InitLoader_Server() => CreateLoaders(LoaderSets.Server);
    [PublicAPI] public void InitLoader_ClientSpawnEditor() => CreateLoaders(LoaderSets.ClientSpawnEditor);
    [PublicAPI] public void InitLoader_ClientLocalizeEditor() => CreateLoaders(LoaderSets.ClientLocalizeEditor);
    public void InitLoader_LoginServer() => CreateLoaders([]);
    [PublicAPI] public void InitLoader_ServerBot() => CreateLoaders([]);

    public void InitLoaderEtc_Common() => CreateLoaders(LoaderSets.EtcCommon);
    [PublicAPI] public void InitLoaderEtc_Server() => CreateLoaders(LoaderSets.EtcServer);
    public void InitLoaderEtc_Bot() => CreateLoaders([eLoaderType.LoaderAreaLattice]);
    public void InitLoaderEtc_LoginServer() => CreateLoaders([]);
    [PublicAPI] public void InitLoaderEtc_ServerBot() => CreateLoaders([]);
    [PublicAPI] public void InitLoaderEtc_Client() => CreateLoaders([]);

    public void InitLoaderEtc_CMS()
    {
        CreateLoaders([eLoaderType.LoaderAreaLattice]);
        // Done here because InitLoaderInstance skips this type. InitLoaders has to run first, as
        // in LoadDataJson, or there is no registered loader to point to.
        SetReference(eLoaderType.LoaderWebLocal);
    }

    /// <summary>Sets the loader properties, such as loaderItem, to the registered loaders. Those without one become null.</summary>
    public void InitLoaderInstance()
    {
        // The loop runs from this value up to, but not including, Max. A new loader type needs a
        // value in that range to get its property set.
        const eLoaderType first = eLoaderType.LoaderEventTrigger;
        for (var type = first; type < eLoaderType.Max; type++)
        {
            // Only the web tool has this loader, and InitLoaderEtc_CMS sets its property.
            if (type != eLoaderType.LoaderWebLocal)
                SetReference(type);
        }
    }

    void CreateLoaders(eLoaderType[] types)
    {
        // All types get priority 0, so ConnectInOrder is left with the order of registration,
        // which follows the order of the array.
        foreach (var type in types)
            CreateLoader(type, connectPriority: 0);
    }

    partial void CreateLoader(eLoaderType type, int connectPriority);
    partial void SetReference(eLoaderType type);
}
