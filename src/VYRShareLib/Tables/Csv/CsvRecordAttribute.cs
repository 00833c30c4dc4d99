namespace VYRShareLib;

/// <summary>A row that CSV files hold: <see cref="ClassToCSV"/> reads and writes the data members that the class itself declares.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class CsvRecordAttribute : Attribute;
