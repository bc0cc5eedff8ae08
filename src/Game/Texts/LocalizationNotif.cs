namespace LiveOps;

/// <summary>Titles and texts of the reminders that players get while the game is closed.</summary>
public sealed partial class LocalizationNotif : LocalizationTable<LocalizationNotif, LocalizationNotif.ID>
{
    // The numbers are places in the text files. The list is closed: a new text is a Phrase of its feature.
    public const int notif_title_daily_1 = 0;
    public const int notif_title_daily_2 = 1;
    public const int notif_title_daily_3 = 2;
    public const int notif_title_daily_4 = 3;
    public const int notif_title_daily_5 = 4;
    public const int notif_title_daily_6 = 5;
    public const int notif_title_daily_7 = 6;
    public const int notif_title_for_inactive_1 = 7;
    public const int notif_title_for_inactive_2 = 8;
    public const int notif_title_for_inactive_3 = 9;
    public const int notif_title_for_inactive_4 = 10;
    public const int notif_title_for_event_1 = 11;
    public const int notif_title_for_event_2 = 12;
    public const int notif_title_for_event_3 = 13;
    public const int notif_title_for_event_4 = 14;
    public const int notif_title_for_event_5 = 15;
    public const int notif_title_for_event_6 = 16;
    public const int notif_body_daily_1 = 17;
    public const int notif_body_daily_2 = 18;
    public const int notif_body_daily_3 = 19;
    public const int notif_body_daily_4 = 20;
    public const int notif_body_daily_5 = 21;
    public const int notif_body_daily_6 = 22;
    public const int notif_body_daily_7 = 23;
    public const int notif_body_for_inactive = 24;
}
