/*
 * Describes what the inspector looks at: an object or type itself, or a member or element reached
 * through its owner. The Create methods return null for a null target and set the kind of item.
 * For a handle, instance is the owner and handleInstance the value, which stays null until
 * UpdateInstance reads it; the properties starting with "current" choose between the two.
 * UpdateInstance takes a fresh owner, reads the value and then checks whether anything is left to
 * show.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Engine;
using M;

namespace Dowlit;

/// <summary>An inspected object or type, or a reference to an object's member or element.</summary>
public class MInstanceItem
{
    /// <summary>
    /// The extension isHandle is true for each kind but INSTNCE, and isEditable is false only for
    /// HANDLE_PROPERTY_READ_ONLY. A kind added here counts as an editable handle unless those two
    /// change.
    /// </summary>
    public enum InstanceItemType { INSTNCE, INSTNCE_WITH_INDEX, INSTNCE_WITH_KEY, HANDLE_FIELD = 10, HANDLE_PROPERTY_READ_ONLY = 20, HANDLE_PROPERTY_EDITABLE }
    public enum ObjectType { OBJECT, SCENE_OBJECT, SCRIPT_COMPONENT, CLASS, ARRAY, LIST, DICTIONARY }

    public InstanceItemType instanceItemType;
    /// <summary>The inspected object or type; for a member or element, its owner.</summary>
    public object instance;
    public readonly Type instanceType;
    public readonly ObjectType objectType;
    public readonly string name;
    public string? alias;
    /// <summary>Last read value of the member or element that this item stands for.</summary>
    public object? handleInstance;
    /// <summary>
    /// The container that shows the owner. UpdateInstance gets the newest copy of a struct owner
    /// from it, and setValueParent writes changed structs back through it.
    /// </summary>
    public MInstanceMemberContainer? parentMemberContainer;
    public MemberInfo? parentMemberInfo;
    public int instanceIndex;
    public object? instanceKey;
    public Action<MInstanceItem>? Selected, Destroyed;
    public MInstanceWindowStyle instanceWindowStyle = new();

    MInstanceItem(object instance, string? alias)
    {
        this.instance = instance;
        this.alias = alias;
        // An item made from a Type keeps that type itself, because GetType would return the
        // runtime's class for types.
        instanceType = instance as Type ?? instance.GetType();
        objectType = getObjectType(instance);
        if (instance is SceneObject named)
            name = named.Name;
        else if (instance is Type or Component || string.IsNullOrEmpty(alias))
            name = instanceType.FullName ?? instanceType.Name;
        else
            name = alias;
        // A component takes the ID of its scene object. Items without a scene object get 0.
        instanceID = instance switch { SceneObject own => own.InstanceId, Component { Object: var owner } when owner != null => owner.InstanceId, _ => 0 };
    }

    public int instanceID { get; }
    public bool isDestroyed { get; private set; }
    public Type? handleInstanceType => handleInstance?.GetType();
    public ObjectType handleObjectType => getObjectType(handleInstance);

    public object? currentInstance => this.isHandle() ? handleInstance : instance;
    public Type? currentInstanceType => this.isHandle() ? handleInstanceType : instanceType;
    public ObjectType currentObjectType => this.isHandle() ? handleObjectType : objectType;

    [return: NotNullIfNotNull(nameof(instance))]
    public static MInstanceItem? CreateWithInstance(object? instance, string? alias = null) => instance is null ? null : new(instance, alias);

    [PublicAPI]
    public static MInstanceItem? CreateWithInstanceIndex(object? collection, int index, MInstanceMemberContainer? parent, string? alias = null) =>
        collection is null ? null
            : new(collection, alias) { instanceItemType = InstanceItemType.INSTNCE_WITH_INDEX, instanceIndex = index, parentMemberContainer = parent };

    [PublicAPI]
    public static MInstanceItem? CreateWithInstanceKey(object? dictionary, object key, MInstanceMemberContainer? parent, string? alias = null) =>
        dictionary is null ? null
            : new(dictionary, alias) { instanceItemType = InstanceItemType.INSTNCE_WITH_KEY, instanceKey = key, parentMemberContainer = parent };

    /// <summary>
    /// A member that is null or neither field nor property gives INSTNCE, so the item then stands
    /// for the owner itself.
    /// </summary>
    public static MInstanceItem? CreateWithMemberInfo(MemberInfo? member, object? owner, MInstanceMemberContainer? parent, string? alias = null) =>
        owner is null ? null : new(owner, alias)
        {
            parentMemberInfo = member,
            parentMemberContainer = parent,
            instanceItemType = member switch
            {
                FieldInfo => InstanceItemType.HANDLE_FIELD,
                PropertyInfo property => property.CanWrite ? InstanceItemType.HANDLE_PROPERTY_EDITABLE : InstanceItemType.HANDLE_PROPERTY_READ_ONLY,
                _ => InstanceItemType.INSTNCE,
            },
        };

    /// <summary>
    /// An array of several dimensions is an IList too, but can't be read by a single index. It is
    /// kept out of LIST and, like null, ends up as OBJECT.
    /// </summary>
    public static ObjectType getObjectType(object? instance) => instance switch
    {
        Type => ObjectType.CLASS,
        Component => ObjectType.SCRIPT_COMPONENT,
        SceneObject => ObjectType.SCENE_OBJECT,
        Array { Rank: 1 } => ObjectType.ARRAY,
        IList and not Array => ObjectType.LIST,
        IDictionary => ObjectType.DICTIONARY,
        _ => ObjectType.OBJECT,
    };

    /// <summary>Reads the current value of a member or element again. Does nothing once a value was null or destroyed.</summary>
    public void UpdateInstance()
    {
        if (isDestroyed)
            return;
        // Replaces an old copy of a struct with its current value.
        if (parentMemberContainer?.item.currentInstance is ValueType newestOwner)
            instance = newestOwner;
        // An index past the end reads as null, so an item whose list has shrunk is marked as
        // destroyed below.
        if (instanceItemType == InstanceItemType.INSTNCE_WITH_INDEX)
            handleInstance = instance is IList list && instanceIndex < list.Count ? list[instanceIndex] : null;
        else if (instanceItemType == InstanceItemType.INSTNCE_WITH_KEY)
            handleInstance = ((IDictionary)instance)[instanceKey!];
        else if (parentMemberInfo is not null)
            MUtilReflect.Read(parentMemberInfo, instance, out handleInstance);
        // Must follow the read, because for a handle it judges the new handleInstance.
        checkCurrentInstanceIsNullOrDestroyed();
    }

    /// <summary>Whether the object is null or destroyed. Raises <see cref="Destroyed"/> the first time.</summary>
    public bool checkCurrentInstanceIsNullOrDestroyed()
    {
        if (isDestroyed || !MUtilEngine.IsNullOrDestroyed(currentInstance))
            return isDestroyed;
        // Set before the event, so that a handler that checks again gets true at once and doesn't
        // raise Destroyed a second time.
        isDestroyed = true;
        Destroyed?.Invoke(this);
        return true;
    }
}
