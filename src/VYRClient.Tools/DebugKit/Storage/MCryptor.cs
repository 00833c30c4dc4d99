using System.Buffers.Binary;
using System.Security.Cryptography;

namespace M;

/// <summary>Encrypts with AES-CBC. PBKDF2 derives the key and the initialization vector.</summary>
public static class MCryptor
{
    public enum KEY_SIZE { SIZE_128 = 128, SIZE_256 = 256 }

    const int ShortestSalt = 8, BlockLength = 16, FieldLength = sizeof(short), UsualIterations = 100;

    static readonly Random _random = new();

    /// <summary>Whether the salt's length and the iteration count are stored as big-endian numbers.</summary>
    public static bool isBigEndian { get; set; }
    public static KEY_SIZE keySize { get; set; } = KEY_SIZE.SIZE_128;

    public static byte[] EncryptAESWithSaltAndIteration(byte[] plainData, byte[] keyData, byte[]? saltData = null, int iteration = UsualIterations)
    {
        saltData ??= createRandomSalt(ShortestSalt);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(iteration, short.MaxValue);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(saltData.Length, short.MaxValue);
        return MUtilBuffer.AppendBytes(Field(saltData.Length), saltData, Field(iteration), EncryptAES(plainData, keyData, saltData, iteration));
    }

    /// <summary>Returns only the ciphertext. The caller must keep the salt and the iteration count to decrypt it.</summary>
    public static byte[] EncryptAES(byte[] plainData, byte[] keyData, byte[] saltData, int iteration = UsualIterations)
    {
        using var cipher = CipherOf(keyData, saltData, iteration);
        return cipher.EncryptCbc(plainData, cipher.IV);
    }

    public static byte[] DecryptAESWithSaltAndIteration(byte[] cipherData, byte[] keyData)
    {
        var saltEnd = FieldLength + ReadField(cipherData, 0);
        var iteration = ReadField(cipherData, saltEnd);
        return Decrypt(cipherData[(saltEnd + FieldLength)..], keyData, cipherData[FieldLength..saltEnd], iteration);
    }

    public static byte[] Decrypt(byte[] cipherData, byte[] keyData, byte[] saltData, int iteration = UsualIterations)
    {
        using var cipher = CipherOf(keyData, saltData, iteration);
        return cipher.DecryptCbc(cipherData, cipher.IV);
    }

    public static byte[] createRandomSalt(int length) => RandomNumberGenerator.GetBytes(Math.Max(1, length));
    [PublicAPI] public static string createRandomString(int length) => _random.GetString("0123456789abcdefghijklmnopqrstuvwxyz", Math.Max(0, length));

    static Aes CipherOf(byte[] keyData, byte[] saltData, int iteration)
    {
        ArgumentNullException.ThrowIfNull(saltData);
        ArgumentOutOfRangeException.ThrowIfLessThan(saltData.Length, ShortestSalt);
        var keyLength = (int)keySize / 8;
        var material = Rfc2898DeriveBytes.Pbkdf2(keyData, saltData, iteration, HashAlgorithmName.SHA1, keyLength + BlockLength);
        var cipher = Aes.Create();
        cipher.Key = material[..keyLength];
        cipher.IV = material[keyLength..];
        return cipher;
    }

    static byte[] Field(int number)
    {
        byte[] field = [(byte)number, (byte)(number >> 8)];
        return isBigEndian ? MUtilBuffer.EndianConverter(field) : field;
    }

    static int ReadField(byte[] data, int at)
    {
        var number = at + FieldLength > data.Length ? 0
            : isBigEndian ? BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at)) : BinaryPrimitives.ReadInt16LittleEndian(data.AsSpan(at));
        return number > 0 ? number : throw new CryptographicException("The data is not encrypted, or it is truncated");
    }
}
