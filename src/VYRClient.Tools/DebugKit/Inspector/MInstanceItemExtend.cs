namespace Dowlit;

public static class MInstanceItemExtend
{
    /// <summary>Whether the item refers to a member or element of an object.</summary>
    public static bool isHandle(this MInstanceItem item) => item.instanceItemType != MInstanceItem.InstanceItemType.INSTNCE;

    public static bool isEditable(this MInstanceItem item) => item.instanceItemType != MInstanceItem.InstanceItemType.HANDLE_PROPERTY_READ_ONLY;
}
