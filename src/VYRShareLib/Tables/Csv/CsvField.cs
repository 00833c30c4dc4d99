namespace VYRShareLib;

/// <summary>A data member of a CSV record. Setting it returns the record, which is a new one when it is a struct.</summary>
public sealed class CsvField(string name, Type fieldType, Func<object, object?>? get = null, Func<object, object?, object>? set = null, bool isLiteral = false, bool isNotSerialized = false)
{
    public string Name => name;

    /// <summary>The type of one value: of an array that of its elements.</summary>
    public Type ValueType { get; } = fieldType.IsArray ? fieldType.GetElementType()! : fieldType;

    public bool IsArray => fieldType.IsArray;

    /// <summary>Constants are no columns.</summary>
    public bool IsLiteral => isLiteral;

    internal bool IsColumn => !isLiteral && !isNotSerialized;

    public object? GetValue(object target) => get!(target);

    public object SetValue(object target, object? value) => set!(target, value);
}
