namespace Orlexia.Shared;

/// <summary>Hands a component on the same object its services, before that component's own hooks run.</summary>
[HookOrder(-1000)]
public abstract class Initializer<TClient> : Component where TClient : class
{
    protected abstract void Inject(TClient client);

    protected override void OnCreated() => Inject(Get<TClient>()!);
}
