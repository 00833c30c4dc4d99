/*
 * Wraps one member of an inspected item for the inspector's rows. Its traits are worked out once
 * by reflection, while Refresh reads the value again.
 */
using System.Reflection;

namespace Dowlit;

/// <summary>A field or property with its last read value.</summary>
public class InstanceMemberContainerItemData(MInstanceItem instanceItem, MemberInfo info)
{
    public readonly MemberInfo info = info;
    public readonly bool isObsolete = info.IsDefined(typeof(ObsoleteAttribute));
    public readonly bool isPublic = info is FieldInfo { IsPublic: true } or PropertyInfo { GetMethod.IsPublic: true };
    /// <summary>
    /// False for constants, static readonly fields and properties without a setter. A readonly
    /// instance field counts as writable.
    /// </summary>
    public readonly bool CanWrite = info is (FieldInfo { IsLiteral: false } and not { IsStatic: true, IsInitOnly: true }) or PropertyInfo { CanWrite: true };
    public readonly bool isBasicType = DowlitEditorHelper.isBasicType(MUtilReflect.TypeOf(info));
    public readonly bool isValueType = MUtilReflect.TypeOf(info).IsValueType;
    public string valueStr = "";
    public object? valueObj;

    public MemberTypes memberType => info.MemberType;
    public bool isEnable => isPublic ? instanceItem.instanceWindowStyle.visiblePublic : instanceItem.instanceWindowStyle.visiblePrivate;

    public void Refresh()
    {
        // A skipped read leaves the previous text and value in place, so a hidden member shows its
        // old value until the next Refresh after it is enabled.
        if (isEnable && !isObsolete && !instanceItem.isDestroyed)
            valueStr = MUtilReflect.Read(info, instanceItem.currentInstance, out valueObj);
    }
}
