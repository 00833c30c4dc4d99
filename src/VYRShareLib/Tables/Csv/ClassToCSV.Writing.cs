using System.Globalization;

namespace VYRShareLib;

public static partial class ClassToCSV
{
    /// <summary>A quoted cell without anything in it.</summary>
    const string EmptyCell = "\"\"";

    /// <summary>The header. False when a record within the class holds more than simple values.</summary>
    public static bool ClassFieldsToString(Type type, out string result)
    {
        result = "";
        var titles = new List<string>();
        foreach (var field in CsvClass.Of(type).Fields.Where(field => field.IsColumn))
        {
            if (IsPrimitiveType(field))
            {
                titles.Add(GetFieldName(field));
                continue;
            }
            var subFields = CsvClass.Of(field.ValueType).Fields.Where(subField => !IsLiteral(subField)).ToList();
            if (subFields.Exists(subField => subField.IsArray))
            {
                VYRLog.Error("2 Depth class is not support array");
                return false;
            }
            if (!subFields.TrueForAll(IsPrimitiveType))
            {
                VYRLog.Error("2 Depth class is not support class");
                return false;
            }
            titles.Add($"\"{GetFieldName(field)}({string.Join(',', subFields.Select(GetFieldName))})\"");
        }
        result = string.Join(',', titles);
        return true;
    }

    /// <summary>The line of one record.</summary>
    public static string ClassToString<T>(T target) =>
        string.Join(',', CsvClass.Of(typeof(T)).Fields.Where(field => field.IsColumn).Select(field => Cell(field, field.GetValue(target!))));

    /// <summary>The values of a record within a record, in parentheses.</summary>
    public static string SimpleClassToString(object? target)
    {
        if (target == null)
            return "";
        var values = CsvClass.Of(target.GetType()).Fields.Where(field => field.IsColumn && IsPrimitiveType(field)).Select(field => GroupText(field.GetValue(target)));
        return $"({string.Join(',', values)})";
    }

    static string Cell(CsvField field, object? value)
    {
        var isSimple = IsPrimitiveType(field);
        if (value is Array array)
        {
            var elements = array.Cast<object?>();
            var joined = isSimple ? string.Join(',', elements.Select(Text)) : string.Concat(elements.Select(SimpleClassToString));
            return $"\"{joined}\"";
        }
        if (!isSimple)
            return $"\"{SimpleClassToString(value)}\"";
        // The reader loses an empty cell that has no quotes.
        var text = Text(value);
        return text.Length == 0 ? EmptyCell : text;
    }

    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Floats within a group always show their point.</summary>
    static string GroupText(object? value)
    {
        var text = Text(value);
        var lacksPoint = value is float number && float.IsFinite(number) && !text.Contains('.') && !text.Contains('E');
        return lacksPoint ? text + ".0" : text;
    }
}
