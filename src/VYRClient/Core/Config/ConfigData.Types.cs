/*
 * Declares a setting value paired with its kind, and a bundle name paired with its hash.
 */
namespace VYRClient;

public partial class ConfigData
{
    public enum ConfigType { Bool, Float, Int, String, List }

    public record struct ConfigValue(ConfigType type, object? obj);

    /// <summary>A bundle and the fingerprint of its content.</summary>
    public class AssetBundleFile(string name, string hashString)
    {
        public string name = name;
        public string hashString = hashString;

        /// <summary>
        /// Pads to 32 lower-case hex digits, so 255 becomes thirty zeros and "ff".
        /// </summary>
        public AssetBundleFile(string name, UInt128 hash) : this(name, hash.ToString("x32")) { }
    }
}
