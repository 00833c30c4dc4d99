namespace M;

public static class MUtilBuffer
{
    public static byte[] AppendBytes(params byte[][] arrays) => [.. arrays.SelectMany(static bytes => bytes)];

    /// <summary>Reverses the bytes in place.</summary>
    public static byte[] EndianConverter(byte[] val) => EndianConverter(val, 0, val.Length);

    public static byte[] EndianConverter(byte[] val, int startIndex, int count)
    {
        Array.Reverse(val, startIndex, count);
        return val;
    }

    [PublicAPI] public static string ToHex(byte[] bytes) => Convert.ToHexStringLower(bytes);

    /// <summary>Converts hexadecimal text without checking its digits. Text of odd length gives an empty array.</summary>
    [PublicAPI]
    public static byte[] HexToBytes(string str)
    {
        var bytes = new byte[str.Length % 2 == 0 ? str.Length / 2 : 0];
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] = (byte)(Digit(str[2 * i]) << 4 | Digit(str[2 * i + 1]));
        return bytes;
    }

    static int Digit(char c) => c switch
    {
        <= '9' => c - '0',
        <= 'Z' => c - 'A' + 10,
        _ => c - 'a' + 10,
    };
}
