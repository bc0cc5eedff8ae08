using Vantle.Data;

namespace Vantle;

/// <summary>The framework's own settings, from the sheet of this name: addresses of servers, and keys.</summary>
public sealed class Configuration : ConfigCollection
{
    private const string FirstEnvironment = "do_not_remove";

    private static readonly PerRun<Configuration> s_instance = new(Load);

    public SerializableDictionary<string, string> keyValues = [];
    public List<Env> envs = [];
    public Env? curEnv;
    /// <summary>The asset name of the animator for panels that bring none.</summary>
    public string defaultPanelControllerAnimator = "";

    public static Configuration Instance => s_instance.Value;
    public static SerializableDictionary<string, string> KeyValues => Instance.keyValues;

    public override void LoadData() => LoadFields(nameof(Configuration));

    private static Configuration Load()
    {
        var configuration = new Configuration();
        configuration.LoadData();
        return configuration;
    }

    // Build environments and their switches.

    /// <summary>Makes sure that the first environment lists every known switch. New switches start disabled.</summary>
    public void Validate()
    {
        if (envs is not [{ name: FirstEnvironment }, ..]) envs.Insert(0, new Env { name = FirstEnvironment });
        envs[0].AddDirective("DEVELOPMENT", "IN_APP_PURCHASE", "ASSET_CATALOGS", "TWEENS", "GAME_SERVICES", "IN_APP_REVIEW",
            "IN_APP_UPDATE", "AD_MEDIATION", "AD_MEDIATION_2", "CLOUD", "CLOUD_ANALYTICS", "CLOUD_CRASH_REPORTS", "CLOUD_REMOTE_CONFIG",
            "CLOUD_AUTH", "CLOUD_DOCUMENTS", "CLOUD_DATABASE", "CLOUD_STORAGE", "CLOUD_MESSAGING");
    }

    /// <summary>A named set of switches.</summary>
    public sealed class Env
    {
        public string name = "";
        public List<Directive> directives = [];

        public Env AddDirective(params string[] pNames)
        {
            foreach (var directive in pNames) AddDirective(directive, false);
            return this;
        }

        public void AddDirective(string pName, bool defaultActive)
        {
            if (!string.IsNullOrEmpty(pName) && GetDirective(pName) == null) directives.Add(new(pName, defaultActive));
        }

        public Directive? GetDirective(string pName) => string.IsNullOrEmpty(pName) ? null : directives.Find(d => d.name == pName);
    }

    /// <summary>One switch of an environment.</summary>
    public sealed class Directive(string pName, bool pEnable)
    {
        public string name = pName;
        public Color color = Color.White;
        public bool enabled = pEnable;

        public Directive() : this("", true) { }
    }
}
