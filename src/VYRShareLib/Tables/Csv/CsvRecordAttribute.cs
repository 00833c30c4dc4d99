namespace VYRShareLib;

/// <summary>Marks a row that CSV files can hold. <see cref="ClassToCSV"/> reads and writes the members that the class itself declares.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class CsvRecordAttribute : Attribute;
