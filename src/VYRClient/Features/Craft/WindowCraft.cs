using VYRShareLib;

namespace VYRClient;

/// <summary>Makes items from materials.</summary>
public partial class WindowCraft : UIWindow
{
    public static bool Waiting, Crafting; // TODO(Upgrade)
    public void SetCraftItemResult(int craftRecipeID, int failnum, int successnum, List<ItemIdCountPair> greatRewards) { } // TODO(Upgrade)
    public void RefreshRecipe() { } // TODO(Upgrade)
    public void OnItemObtain() { } // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
