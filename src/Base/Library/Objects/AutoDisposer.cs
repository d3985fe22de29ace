using System.Collections;
using System.Reflection;

namespace Orvane.Library;

public interface IAutoDisposer
{
    void DisposeAutoObjects(object orvaneObject);
}

/// <summary>Disposes what an object holds in fields and properties marked <see cref="AutoDispose"/> or <see cref="Inject"/>.</summary>
/// <remarks>Shared services survive it: the service locator has switched their disposal off.</remarks>
public sealed class AutoDisposer(OrvaneObjectRepository orvaneObjectRepository) : IAutoDisposer
{
    private readonly Dictionary<Type, MemberInfo[]> _members = [];

    public void DisposeAutoObjects(object orvaneObject)
    {
        var type = orvaneObject.GetType();
        if (!_members.TryGetValue(type, out var members)) _members[type] = members = [.. FindMembers(type)];

        foreach (var member in members)
        {
            var value = member is FieldInfo field ? field.GetValue(orvaneObject) : ((PropertyInfo)member).GetValue(orvaneObject);
            try
            {
                Dispose(value);
            }
            catch (InvalidCastException)
            {
                var memberType = member is FieldInfo { FieldType: var type1 } ? type1 : ((PropertyInfo)member).PropertyType;
                OVL.Fatal($"Trying to AutoDispose non-disposable object of type {memberType} in {orvaneObject}.");
            }
        }
    }

    private static void Dispose(object? value)
    {
        if (value is IDisposable disposable) disposable.Dispose();
        // A copy: work that ends with its object may take it out of the list.
        else if (value is IEnumerable elements)
            foreach (var element in elements.OfType<IDisposable>().ToList()) element.Dispose();
    }

    /// <summary>From the object's own class up to the root, the fields of each class before its properties.</summary>
    private IEnumerable<MemberInfo> FindMembers(Type type)
    {
        for (var current = type; current is not null; current = current.BaseType)
        {
            foreach (var field in orvaneObjectRepository.FindOwnFields(current, typeof(AutoDispose), typeof(Inject))) yield return field;
            foreach (var property in current.GetProperties(OrvaneObjectRepository.OwnMembers))
                if (property.IsDefined(typeof(AutoDispose))) yield return property;
        }
    }
}
