/*
 * Listens to the game event dispatcher from start to end of the step, and ends the step at the
 * first action found in the configured list.
 */
namespace Runtime;

/// <summary>Ends when the level flow proceeds one of its game actions.</summary>
public sealed class GameActionTypeTutorialStep(TutorialStepConfig config) : BaseTutorialStep(config)
{
    private GameActionType[]? endingGameActionTypes;
    /// <summary>
    /// Kept so that OnEnd unsubscribes from the very dispatcher OnStart subscribed to. It is still
    /// null if the start callback threw.
    /// </summary>
    private GameEventDispatcher? hub;

    public override void OnStart()
    {
        base.OnStart();
        endingGameActionTypes = Config.endingGameActionTypes;
        hub = GameDirector.EventDispatcher;
        hub.GameActionProceeded += OnGameActionProceeded;
    }

    public override void OnEnd()
    {
        if (hub != null) hub.GameActionProceeded -= OnGameActionProceeded;
        base.OnEnd();
    }

    private void OnGameActionProceeded(GameActionType type)
    {
        if (endingGameActionTypes?.Contains(type) == true) EndStep();
    }
}
