using System.Text;

namespace VYRClient;

public static class CommonUtil
{
    /// <summary>Shared <see cref="StringBuilder"/>. Other methods may overwrite its content.</summary>
    public static StringBuilder? stringBuilder { get; set; }

    /// <summary>The shared builder. Each access clears it.</summary>
    public static StringBuilder resetStringBuilder
    {
        get
        {
            stringBuilder ??= new StringBuilder();
            VYRExtensions.Clear(stringBuilder);
            return stringBuilder;
        }
    }

    /// <summary>Returns all values in ascending order. Enum.GetValues alone puts negative values last.</summary>
    public static List<T> GetEnumValues<T>() where T : struct, Enum => [.. Enum.GetValues<T>().Order()];
}
