using System.Collections;
using System.Reflection;

namespace Dowlit;

/// <summary>Reads, draws and edits the members of one object in the inspector.</summary>
public partial class MInstanceMemberContainer
{
    public readonly MInstanceItem item;
    public readonly int indent;

    /// <summary>Containers of the unfolded rows. The key is the component or member that the row shows.</summary>
    readonly Dictionary<object, MInstanceMemberContainer> _extendItemDic = [];
    List<InstanceMemberContainerItemData> _members = [];
    Type? _prevInstanceType;

    public MInstanceMemberContainer(MInstanceItem item, int indent)
    {
        this.item = item;
        this.indent = indent;
        Refresh();
    }

    /// <summary>Reads all shown values again. Runs in each frame.</summary>
    public void Refresh()
    {
        UpdateCurrentInstance();
        if (item.isDestroyed)
            return;
        foreach (var member in _members)
        {
            if (IsListed(member))
                member.Refresh();
        }
        foreach (var (key, nested) in _extendItemDic)
        {
            // Keys are components or members. Only members can have new values.
            var isCurrent = key is not InstanceMemberContainerItemData member || nested.TryShowValueOf(member);
            if (isCurrent)
                nested.Refresh();
            else
                // A Dictionary allows removals while it is enumerated.
                _extendItemDic.Remove(key);
        }
    }

    public void setValue(MemberInfo member, object? value)
    {
        if (!item.isEditable())
            return;
        if (member is PropertyInfo property)
            property.SetValue(item.currentInstance, value);
        else
            ((FieldInfo)member).SetValue(item.currentInstance, value);
        setValueParent(); // a struct is a copy, which must be written back to its owner
    }

    public void setValue(int index, object? value)
    {
        ((IList)item.currentInstance!)[index] = value;
        setValueParent(); // a struct is a copy, which must be written back to its owner
    }

    public void setValue(object key, object? value)
    {
        ((IDictionary)item.currentInstance!)[key] = value;
        setValueParent(); // a struct is a copy, which must be written back to its owner
    }

    public static void openInstanceMemberEditWindow(MInstanceMemberEditItem editItem) => MInstanceMemberEditWindow.Show(editItem);

    void UpdateCurrentInstance()
    {
        item.UpdateInstance();
        if (!item.isDestroyed && item.currentInstanceType != _prevInstanceType)
            initData(item.currentInstanceType!);
    }

    /// <summary>Writes a changed struct back to its parent, because it is a copy.</summary>
    void setValueParent()
    {
        if (item is not { currentInstance: ValueType copy, parentMemberContainer: { } parent })
            return;
        if (item.instanceItemType == MInstanceItem.InstanceItemType.INSTNCE_WITH_INDEX)
            parent.setValue(item.instanceIndex, copy);
        else if (item.instanceItemType == MInstanceItem.InstanceItemType.INSTNCE_WITH_KEY)
            parent.setValue(item.instanceKey!, copy);
        else if (item.parentMemberInfo is { } member)
            parent.setValue(member, copy);
    }

    /// <summary>Shows the member's current value. False if it is null or of another type.</summary>
    bool TryShowValueOf(InstanceMemberContainerItemData member)
    {
        if (member.valueObj is not { } value)
            return false;
        // Nothing to do for value types: UpdateInstance reads their value again.
        if (member.isValueType)
            return true;
        // If the value is a Type, the inspector shows that type's static members.
        var inspectedType = value as Type ?? value.GetType();
        if (inspectedType != item.instanceType)
            return false;
        item.instance = value;
        return true;
    }

    void initData(Type type)
    {
        _prevInstanceType = type;
        _extendItemDic.Clear();
        var flags = item.currentObjectType == MInstanceItem.ObjectType.CLASS ? MUtilReflect.StaticMembers : MUtilReflect.AllMembers;
        _members = IsCollection || type.ContainsGenericParameters ? []
            : [.. type.GetFields(flags).Concat<MemberInfo>(type.GetProperties(flags)).Where(CanBeRead)
                .Select(member => new InstanceMemberContainerItemData(item, member))];
    }

    bool IsListed(InstanceMemberContainerItemData member) => !item.instanceWindowStyle.visibleDeclareOnly || member.info.DeclaringType == _prevInstanceType;

    /// <summary>Whether a member can be listed: no indexer, backing field or span.</summary>
    static bool CanBeRead(MemberInfo member)
    {
        if (MUtilReflect.TypeOf(member).IsByRefLike)
            return false;
        if (member is PropertyInfo property)
            return property.CanRead && property.GetIndexParameters().Length == 0;
        return !member.Name.EndsWith("k__BackingField");
    }
}
