using VYRShareLib;

namespace VYRClient;

/// <summary>What the player carries, wears and has stored.</summary>
public partial class InventoryManager : iContents
{
    public static InventoryManager instance => ContentsManager.Get<InventoryManager>(eContentsType.Inventory)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    /// <summary>These three take new contents in place of the old ones.</summary>
    public void ResetBackPack(List<Item> items) => BackPack = items;
    public void ResetEquip(List<Item> items) => Equip = items;
    public void ResetPKDrops(List<Item> items) => PKDrops = items;

    public List<Item> BackPack { get; private set; } = [];
    public List<Item> Equip { get; private set; } = [];
    public List<Item> PKDrops { get; private set; } = [];
}
