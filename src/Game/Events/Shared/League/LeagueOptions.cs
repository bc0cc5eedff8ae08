/*
 * Exposes a league's test switches and commands as labelled properties and methods, all forwarded
 * to the model that a derived class returns from League. Nothing is stored here, so a switch shows
 * the model's present value. Commands go through Run or RunAndDescribe, which act first and log
 * afterwards.
 */
using System.ComponentModel;

namespace LiveOps;

/// <summary>The developers' options that every league has. They stand in the category of the derived class.</summary>
public abstract class LeagueOptions
{
    [DisplayName("Test Mode (force enable)")]
    public bool TestMode { get => League.ToggleTestMode; set => League.ToggleTestMode = value; }

    [DisplayName("Active All Week (Mon-Sun)")]
    public bool ActiveFromMonToSun { get => League.ToggleActiveFromMonToSun; set => League.ToggleActiveFromMonToSun = value; }

    protected abstract ILeagueModel League { get; }

    [DisplayName("Force New Round")]
    public void ForceReset() => RunAndDescribe(League.ForceReset, "Forced a new round.");

    [DisplayName("Force Join")]
    public void ForceJoin() => RunAndDescribe(League.ForceJoin, "Force joined.");

    [DisplayName("End Round Now")]
    public void ForceEnd() => Run(League.ForceEnd, "Round ended now.");

    [DisplayName("End Round in 60s")]
    public void EndIn60s() => Run(() => League.SetEndTime(60), "Round will end in 60 seconds.");

    [DisplayName("Set Score = 100")]
    public void SetScore100() => Run(() => League.SetScore(100), "Score set to 100.");

    [DisplayName("Set Score = 1000")]
    public void SetScore1000() => Run(() => League.SetScore(1000), "Score set to 1000.");

    [DisplayName("Print Status")]
    public void PrintStatus() => Log.Info(League.GetStatusString());

    protected void Say(string outcome) => Log.Info($"[{League.EventName}] {outcome}");

    /// <summary>
    /// An operation that throws leaves no log line, so a logged outcome means that the call
    /// returned.
    /// </summary>
    protected void Run(Action operation, string outcome)
    {
        operation();
        Say(outcome);
    }

    /// <summary>
    /// The status is read after the operation, so the log shows the round as the command left it.
    /// </summary>
    protected void RunAndDescribe(Action operation, string outcome)
    {
        operation();
        Say($"{outcome}\n{League.GetStatusString()}");
    }
}
