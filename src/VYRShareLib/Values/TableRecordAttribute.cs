namespace VYRShareLib;

/// <summary>Marks a record of the binary table files: a loader or a row.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class TableRecordAttribute : Attribute;
