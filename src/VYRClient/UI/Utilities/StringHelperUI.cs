using System.Globalization;

namespace VYRClient;

/// <summary>Formats amounts for display. The format is the same in all languages.</summary>
public static class StringHelperUI
{
    const string __format_currency = "###,###";
    const string __symbol_zeroNumber = "0";
    const string __format_currency_double_1 = "{0:0.##}";
    const string __format_currency_double_2 = "{0:###,###.##}";

    [PublicAPI] public static string ToStringCurrency(this byte value) => ToStringCurrency((long)value);
    [PublicAPI] public static string ToStringCurrency(this short value) => ToStringCurrency((long)value);
    public static string ToStringCurrency(this int value) => ToStringCurrency((long)value);

    public static string ToStringCurrency(this long value) =>
        value == 0 ? __symbol_zeroNumber : value.ToString(__format_currency, CultureInfo.InvariantCulture);

    /// <summary>Formats an amount with up to two decimals. A positive amount below 0.0099 becomes "0.00", not "0".</summary>
    [PublicAPI]
    public static string ToStringCurrency(this double value)
    {
        if (value is > 0 and < 0.0099)
            return "0.00";
        // Uses the first format for values below 1, because the second would omit the 0 before the decimal point.
        var format = value < 1 ? __format_currency_double_1 : __format_currency_double_2;
        return string.Format(CultureInfo.InvariantCulture, format, value);
    }
}
