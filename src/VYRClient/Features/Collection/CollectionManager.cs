using VYRShareLib;

namespace VYRClient;

/// <summary>The player's collection book.</summary>
public partial class CollectionManager : iContents
{
    public static CollectionManager instance => ContentsManager.Get<CollectionManager>(eContentsType.CollectionBook)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void ResetCollection(List<Collection> collections) => Collections = collections;

    public List<Collection> Collections { get; private set; } = [];
    public Stat GetCurrentCollectingStatus() => new(); // TODO(Collection)
    public void OpenUI() { } // TODO(Collection)
}
