namespace Builder;

/// <summary>Adapts the Android manifest of a phone build to its edition (adults or teens) and product type (such as public or test).</summary>
/// <param name="setting">Returns a setting by its name; null if it is not set.</param>
sealed class PlatformManagerBuildTime(string manifest, Func<string, string?> setting, TextWriter log)
{
    static readonly int[] ServiceIds = [1291, 1292, 1293, 1294];
    static readonly string[] KnownProducts = ["Daxor_Stage", "Daxor_Develop", "Daxor_Public", "Daxor_Test"];

    /// <summary>Package ids of the adults' edition and of the teens'.</summary>
    readonly string[] _packages = [setting("PACKAGE_ADULT") ?? "com.example.orvenhal.adult", setting("PACKAGE_TEEN") ?? "com.example.orvenhal.teen"];

    public static string ManifestIn(string dataFolder) => Path.Combine(dataFolder, "Plugins", "Android", "AndroidManifest.xml");
    public static string ReplacePathSeparator(string path) => path;

    /// <summary>Returns 1 to 3 for the first three of <see cref="KnownProducts"/>, 0 for any other type.</summary>
    public static int ProductTypeToInt(string? productType) => Array.IndexOf(KnownProducts, productType, startIndex: 0, count: 3) + 1;

    /// <summary>Adapts the Android manifest to an edition and a product type.</summary>
    /// <param name="path">The manifest, or the data folder that contains it.</param>
    /// <returns>Whether the manifest contained a known package id.</returns>
    public static bool Run(string path, string buildAge, string productType, Func<string, string?> setting, TextWriter log)
    {
        var file = Directory.Exists(path) ? ManifestIn(path) : path;
        var edits = new PlatformManagerBuildTime(file, setting, log);
        // Runs first, because it searches for the package id that the next call replaces.
        edits.ReplaceXML_DevPushOff(productType);
        var hasPackageId = edits.ReplaceXML_OzuPushName(buildAge); // replaces the package id
        if (!hasPackageId)
            return false;
        edits.CheckXML_OzuServiceID();
        return true;
    }

    /// <summary>Logs the id of the manifest's service, but not its secret key.</summary>
    public void CheckXML_OzuServiceID()
    {
        var keys = ServiceIds.Select(id => (Id: id, Key: setting($"SERVICE_KEY_{id}"))).Where(service => !string.IsNullOrEmpty(service.Key)).ToList();
        // Searches the manifest for a service's id, its key, or both.
        CheckStringFileIn(ServiceIds.Select(id => (Text: $"QWA_{id}", LoggedAs: $"QWA_{id}")), manifest);
        CheckStringFileIn(keys.Select(service => (Text: service.Key!, LoggedAs: $"the key of {service.Id}")), manifest);
        CheckStringFileIn(keys.Select(service => (Text: $"{service.Id}.{service.Key}.QX", LoggedAs: $"the registration of {service.Id}")), manifest);
    }

    /// <summary>Sets the manifest's package id and store link to those of an edition.</summary>
    /// <param name="buildAge">"Teenager" for the teenagers' edition; any other value for the adults'.</param>
    /// <returns>Whether the manifest contained a known package id.</returns>
    public bool ReplaceXML_OzuPushName(string buildAge)
    {
        var index = buildAge == "Teenager" ? 1 : 0;
        var links = Array.ConvertAll(_packages, package => $"market://details?id={package}");
        PrintBuildTimeLog($"PlatformManager :: Replace push bundle name...  - {_packages[index]}");
        var isFound = ReplaceStringInFile(_packages[index], _packages, manifest);
        PrintBuildTimeLog($"PlatformManager :: Replace store name...  - {links[index]}");
        ReplaceStringInFile(links[index], links, manifest);
        return isFound;
    }

    /// <summary>Removes the permission for push messages, unless the product type is one of <see cref="KnownProducts"/>.</summary>
    public void ReplaceXML_DevPushOff(string productType)
    {
        if (KnownProducts.Contains(productType))
            return;
        // The manifest still has the adults' package id: ReplaceXML_OzuPushName runs later.
        var adultPackage = _packages[0];
        var name = $"android:name=\"{adultPackage}.permission.C2D_MESSAGE\"";
        ReplaceStringInFile(replacement: "", [$"<uses-permission {name} />"], manifest);
        ReplaceStringInFile(replacement: "", [$"<permission {name} android:protectionLevel=\"signature\" />"], manifest);
    }

    /// <summary>Logs the first candidate whose text the file contains.</summary>
    void CheckStringFileIn(IEnumerable<(string Text, string LoggedAs)> candidates, string path)
    {
        var text = File.ReadAllText(path);
        var found = candidates.FirstOrDefault(candidate => text.Contains(candidate.Text));
        if (found.LoggedAs is not null)
            PrintBuildTimeLog($"PlatformManager :: BuildTime Log - {found.LoggedAs} Contains...");
    }

    /// <summary>Replaces all occurrences of the first candidate that the file contains. False if there is none.</summary>
    bool ReplaceStringInFile(string replacement, string[] candidates, string path)
    {
        if (!File.Exists(path))
            return PrintBuildTimeErrorLog($"PlatformManager :: ERROR - NOT EXIST FILE!!! - {path}");
        var text = File.ReadAllText(path);
        var found = Array.Find(candidates, text.Contains);
        if (found is null)
            return PrintBuildTimeErrorLog($"PlatformManager :: No {string.Concat(candidates.Select(candidate => $"{candidate},"))} in {path}  Please Check it!");
        PrintBuildTimeLog($"PlatformManager :: Change {path} String {found} To {replacement}");
        File.WriteAllText(path, text.Replace(found, replacement));
        return true;
    }

    void PrintBuildTimeLog(string message) => log.WriteLine(message);

    /// <summary>Logs an error, and returns false.</summary>
    bool PrintBuildTimeErrorLog(string message)
    {
        log.WriteLine($"Error: {message}");
        return false;
    }
}
