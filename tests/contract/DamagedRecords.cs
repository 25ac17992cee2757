using System.Reflection;
using System.Text;

namespace Gildbrook.Contract.Tests;

/// <summary>Makes copies of a record with one letter of one string replaced, removed or doubled.</summary>
internal static class DamagedRecords
{
    private const int Count = 4000;

    public static IEnumerable<T> Make<T>(Func<T> makeWhole)
    {
        var random = new Random(5);
        FieldInfo[] fields = [.. typeof(T).GetFields().Where(field => field.GetValue(makeWhole()) is string { Length: > 0 })];
        for (int i = 0; i < Count; i++)
        {
            T record = makeWhole();
            FieldInfo field = fields[i % fields.Length];
            var text = new StringBuilder((string)field.GetValue(record)!);
            int place = random.Next(text.Length);
            switch (random.Next(3))
            {
                case 0:
                    text[place] = (char)random.Next(' ', '~');
                    break;
                case 1:
                    text.Remove(place, 1);
                    break;
                default:
                    text.Insert(place, text[place]);
                    break;
            }

            field.SetValue(record, text.ToString());
            yield return record;
        }
    }
}
