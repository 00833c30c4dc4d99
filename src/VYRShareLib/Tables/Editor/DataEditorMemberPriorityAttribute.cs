namespace VYRShareLib;

/// <summary>Position of a member in the data editors, in ascending order.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DataEditorMemberPriorityAttribute(int priorityByAscending) : Attribute
{
    public int priorityByAscending { get; } = priorityByAscending;
}
