namespace Dowlit;

public static class MInstanceItemExtend
{
    /// <summary>Whether the item names a place within an object, and shows what is found there.</summary>
    public static bool isHandle(this MInstanceItem item) => item.instanceItemType != MInstanceItem.InstanceItemType.INSTNCE;

    public static bool isEditable(this MInstanceItem item) => item.instanceItemType != MInstanceItem.InstanceItemType.HANDLE_PROPERTY_READ_ONLY;
}
