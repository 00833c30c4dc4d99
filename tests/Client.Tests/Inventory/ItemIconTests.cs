/*
 * Enters the game, collects the distinct icon paths of the rows in the item table, and requires
 * that a texture loads from each; empty paths are passed over.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ItemIconTests : ItemGame
{
    [Fact]
    public void Every_item_has_an_icon_in_the_folder_of_its_type()
    {
        Enter();
        var paths = DataManager.Instance.loaderItem._itemDataDict!.Values.Select(ItemUtil.GetIconPath).Distinct();
        Assert.DoesNotContain(paths, path => path.Length > 0 && ResourceManager.GetAsset<Texture>(path) == null);
    }
}
