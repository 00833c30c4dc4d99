using System.Globalization;

namespace VYRShareLib;

public static partial class ClassToCSV
{
    /// <summary>An empty cell in quotes.</summary>
    const string EmptyCell = "\"\"";

    /// <summary>Writes the header. False if a record within the class has members that are not simple values.</summary>
    [PublicAPI]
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

    /// <summary>Returns the line of one record.</summary>
    [PublicAPI]
    public static string ClassToString<T>(T target) =>
        string.Join(',', CsvClass.Of(typeof(T)).Fields.Where(field => field.IsColumn).Select(field => Cell(field, field.GetValue(target!))));

    /// <summary>Returns the values of a record within a record, in parentheses.</summary>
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
        // The reader would skip an empty cell without quotes.
        var text = Text(value);
        return text.Length == 0 ? EmptyCell : text;
    }

    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Returns a value within parentheses. Floats always have a decimal point.</summary>
    static string GroupText(object? value)
    {
        var text = Text(value);
        var lacksPoint = value is float number && float.IsFinite(number) && !text.Contains('.') && !text.Contains('E');
        return lacksPoint ? text + ".0" : text;
    }
}
