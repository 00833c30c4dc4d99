namespace Dowlit;

public static class MInstanceItemExtend
{
    /// <summary>Whether the item stands for a member or element of an object, whose current value it shows.</summary>
    public static bool isHandle(this MInstanceItem item) => item.instanceItemType != MInstanceItem.InstanceItemType.INSTNCE;

    public static bool isEditable(this MInstanceItem item) => item.instanceItemType != MInstanceItem.InstanceItemType.HANDLE_PROPERTY_READ_ONLY;
}
