/*
 * Adds a debug switch for the container of server options.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    public const string SERVER_API_CATEGORY = "System/Server API";

    private ServerAPIOptions? m_serverApiOptions;

    /// <summary>
    /// No flag is kept: ShowContainer gets the field by reference, and null reads as off.
    /// </summary>
    [Category("System"), DisplayName("Server API"), Sort(6)]
    public bool ToggleServerAPI { get => m_serverApiOptions != null; set => ShowContainer(ref m_serverApiOptions, value); }
}
