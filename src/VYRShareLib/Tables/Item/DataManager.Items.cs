namespace VYRShareLib;

public partial class DataManager
{
    public ItemData? GetItemData(int id) => loaderItem.GetItemData(id);
    [PublicAPI] public List<ItemData> GetItemData_ByItemType(eItemType itemType) => loaderItem.GetItemData_ByItemType(itemType);

    /// <summary>Returns the sources of an item group's items. A group without rows gives a single null.</summary>
    public IEnumerable<ItemGetInfoData?> GetItemGetInfoDatas(int infoGroupId) => loaderItemGet.GetInfo(infoGroupId);
}
