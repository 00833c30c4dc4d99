/*
 * Lets loaders look up items through the shared DataManager, whose loaderItem must already be
 * filled.
 */
namespace VYRShareLib;

public abstract partial class BaseLoader
{
    protected ItemData? GetItemData_inner(int id) => DataManager.Instance.loaderItem.GetItemData(id);
    protected List<ItemData> GetItemDataByItemType_inner(eItemType itemType) => DataManager.Instance.loaderItem.GetItemData_ByItemType(itemType);
}
