namespace Orvane.Library;

public interface ICurrentAppRunInfoProvide
{
    void OnMainSceneFullyLoaded();
}

public interface ICurrentAppRunInfo
{
    bool MainSceneWasFullyLoadedInThisAppRun { get; }
}

public class CurrentAppRunInfo : ICurrentAppRunInfoProvide, ICurrentAppRunInfo
{
    public bool MainSceneWasFullyLoadedInThisAppRun { get; private set; }

    public void OnMainSceneFullyLoaded() => MainSceneWasFullyLoadedInThisAppRun = true;
}

[AutoRegister]
public class CurrentAppRunInfoService : OrvaneService<CurrentAppRunInfo>
{
    public override Type[] Interfaces { get; } = [typeof(ICurrentAppRunInfo), typeof(ICurrentAppRunInfoProvide)];

    protected override void OnStart() => Service = new CurrentAppRunInfo();
}
