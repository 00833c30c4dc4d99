using System.Text;

namespace VYRClient;

public static class CommonUtil
{
    /// <summary>Shared by those who put texts together within one call.</summary>
    public static StringBuilder? stringBuilder { get; set; }

    /// <summary>The shared builder, emptied.</summary>
    public static StringBuilder resetStringBuilder
    {
        get
        {
            stringBuilder ??= new StringBuilder();
            VYRExtensions.Clear(stringBuilder);
            return stringBuilder;
        }
    }

    /// <summary>Every value, the smallest first.</summary>
    public static List<T> GetEnumValues<T>() where T : struct, Enum => [.. Enum.GetValues<T>().Order()];
}
