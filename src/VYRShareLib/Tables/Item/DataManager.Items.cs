namespace VYRShareLib;

public partial class DataManager
{
    public ItemData? GetItemData(int id) => loaderItem.GetItemData(id);
    public List<ItemData> GetItemData_ByItemType(eItemType itemType) => loaderItem.GetItemData_ByItemType(itemType);
}
