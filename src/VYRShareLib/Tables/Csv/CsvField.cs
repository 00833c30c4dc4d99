namespace VYRShareLib;

/// <summary>A member of a CSV record. <see cref="SetValue"/> returns the changed record, because it gets a copy if the record is a struct.</summary>
public sealed class CsvField(string name, Type fieldType, Func<object, object?>? get = null,
    Func<object, object?, object>? set = null, bool isLiteral = false, bool isNotSerialized = false)
{
    public string Name => name;

    /// <summary>Type of the value, or of the elements of an array.</summary>
    public Type ValueType { get; } = fieldType.IsArray ? fieldType.GetElementType()! : fieldType;

    public bool IsArray => fieldType.IsArray;

    /// <summary>Whether the member is a constant, which is not a column.</summary>
    public bool IsLiteral => isLiteral;

    internal bool IsColumn => !isLiteral && !isNotSerialized;

    public object? GetValue(object target) => get!(target);

    public object SetValue(object target, object? value) => set!(target, value);
}
